import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        productsFeedbackCarousel: {
          title: 'Как вам товар?',
          openProduct: 'Открыть товар',
          writeReview: 'Написать отзыв',
          thanks: 'Спасибо за оценку!',
          failed: 'Оценка могла не\u00a0отправиться. Попробуйте ещё раз',
          failedLate: 'Оценка товара могла не\u00a0отправиться. Поставьте её ещё раз',
        },
      },
    },
  },
  'productsFeedbackCarousel',
);
