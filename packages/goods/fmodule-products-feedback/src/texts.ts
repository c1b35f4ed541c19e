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
          failedLate: 'Оценка товара не\u00a0отправилась. Поставьте её ещё раз',
        },
      },
    },
  },
  'productsFeedbackCarousel',
);
