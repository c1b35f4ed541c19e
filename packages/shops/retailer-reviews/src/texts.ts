import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        reviewsListScreen: {
          title: 'Отзывы',
          noNameUser: 'Покупатель',
          readMore: 'Читать полностью',
          close: 'Свернуть',
          counter: {review: 'отзыв', reviewEnd1: 'а', reviewEnd2: 'ов'},
          rating: {
            oneReview: 'оценка',
            someReviews: 'оценки',
            manyReviews: 'оценок',
            tooManyReviews: '999+',
          },
          delete: {
            title: 'Удалить отзыв?',
            message: 'Его нельзя будет восстановить',
            cancel: 'Оставить',
            confirm: 'Удалить',
            done: 'Отзыв удалён',
            failed: 'Отзыв не\u00a0удалился. Попробуйте ещё раз',
          },
          empty: {
            title: 'Что-то пошло не так',
            description: 'Попробуйте обновить страницу\u00a0— всё должно заработать',
            button: 'Обновить страницу',
          },
          none: {title: 'Отзывов пока нет', description: 'Их оставляют гости после заказа'},
          moreFailed: 'Остальные отзывы не\u00a0загрузились',
          accessibility: {
            delete: 'Удалить отзыв',
          },
        },
      },
    },
  },
  'reviewsListScreen',
);
