import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        productsFeedbackCarousel: {
          title: 'Как вам товар?',
          writeReview: 'Написать отзыв',
          thanks: 'Спасибо за оценку!',
          failed: 'Оценка не\u00a0отправилась. Попробуйте ещё раз',
        },
      },
    },
  },
  'productsFeedbackCarousel',
);
