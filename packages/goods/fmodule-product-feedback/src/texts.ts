import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        productFeedback: {
          labels: {
            reviews: 'Отзывы',
            count_0: '{{count}}\u00a0отзыв',
            count_1: '{{count}}\u00a0отзыва',
            count_2: '{{count}}\u00a0отзывов',
            rate: 'Как вам этот товар?',
            write: 'Написать отзыв',
            own: 'Ваш отзыв',
            inReview: 'На\u00a0проверке',
            blocked: 'Отклонён',
            remove: 'Удалить',
            customer: 'Покупатель',
            moreFailed: 'Остальные отзывы не\u00a0загрузились',
            silent_0: 'И\u00a0ещё {{count}}\u00a0оценка без\u00a0слов',
            silent_1: 'И\u00a0ещё {{count}}\u00a0оценки без\u00a0слов',
            silent_2: 'И\u00a0ещё {{count}}\u00a0оценок без\u00a0слов',
          },
          parts: {pros: 'Достоинства', cons: 'Недостатки', text: 'Комментарий'},
          feedbackList: {
            sorting: {
              title: 'Показывать',
              createdDesc: 'Сначала новые',
              ratingDesc: 'Сначала хорошие',
              ratingAsc: 'Сначала плохие',
            },
          },
          blockedReview: {
            text: 'Отзыв не\u00a0прошёл проверку. Удалите его и\u00a0напишите другой: в\u00a0правилах сказано, каким он может быть.',
            reviewPoliciesButtonText: 'Правила отзывов',
          },
          noReviews: {
            title: 'Отзывов пока нет',
            purchasedDesc: 'Расскажите, как вам товар: это поможет другим выбрать',
            notPurchasedDesc: 'Их оставляют те, кто уже купил этот товар',
          },
          feedbackForm: {
            placeholder: 'Что понравилось, а\u00a0что нет?',
            clear: 'Стереть текст',
            send: 'Отправить',
            /** Followed by the link. */
            helpText: 'Отзыв появится после проверки. ',
            linkText: 'Правила отзывов',
            sent: 'Спасибо! Отзыв появится после проверки',
            rated: 'Спасибо за\u00a0оценку!',
            failed: 'Отзыв не\u00a0отправился. Попробуйте ещё раз',
            close: {
              title: 'Закрыть без отправки?',
              text: 'Текст сохранится, пока открыта страница\u00a0товара',
              stay: 'Продолжить отзыв',
              leave: 'Закрыть',
            },
          },
          refusal: {
            notPurchased: 'Отзыв можно оставить после покупки',
            alreadyExists: 'Вы уже оставили отзыв на\u00a0этот товар',
            somethingWentWrong: 'Что-то пошло не\u00a0так. Попробуйте ещё раз',
          },
          removeReview: {
            title: 'Удалить отзыв?',
            message: 'Восстановить его не\u00a0получится, но\u00a0можно написать новый',
            cancel: 'Оставить',
            confirm: 'Удалить',
            reviewRemoved: 'Отзыв удалён',
            somethingWentWrong: 'Отзыв не\u00a0удалился. Попробуйте ещё раз',
          },
          accessibility: {
            back: 'Назад',
            close: 'Закрыть',
            star_0: '{{count}}\u00a0звезда из\u00a05',
            star_1: '{{count}}\u00a0звезды из\u00a05',
            star_2: '{{count}}\u00a0звёзд из\u00a05',
            rating: 'Оценка {{value}} из\u00a05',
            sorting: 'Порядок отзывов: {{sorting}}',
          },
        },
      },
    },
  },
  'productFeedback',
);
