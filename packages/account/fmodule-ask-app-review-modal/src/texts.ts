import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        askAppReviewModal: {
          title: 'Что думаете о приложении?',
          subtitle: 'Будем очень благодарны, если оставите отзыв и\u00a0оценку о нашем приложении',
          stopAskReview: 'Больше не показывать',
          like: 'Нравится',
          dislike: 'Не\u00a0очень',
          sorry: 'Спасибо, что сказали. Будем исправляться',
        },
      },
    },
  },
  'askAppReviewModal',
);
