import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        combinedOrderRate: {
          title: 'Как вам заказ?',
          issuesTitle: 'Что не\u00a0понравилось?',
          assembly: 'Сборка',
          dishes: 'Блюда',
          shipping: 'Доставка',
          assemblyComment: 'Комментарий',
          shippingComment: 'Комментарий курьеру',
          commentPlaceholder: 'Расскажите подробнее',
          saveComment: 'Готово',
          goods: 'Что было в\u00a0заказе',
          accessibility: {
            starButton: '{{count}} из\u00a05',
            startButtonForTwo: 'Два из\u00a05',
            starHint: 'Поставить оценку',
            addCommentHint: 'Теперь можно добавить комментарий',
            commentAddHint: 'Добавить комментарий',
            commentEditHint: 'Изменить комментарий',
          },
        },
      },
    },
  },
  'combinedOrderRate',
);
