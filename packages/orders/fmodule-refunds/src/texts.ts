import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        refunds: {
          title: 'Возвраты',
          guest: 'Войдите, чтобы увидеть возвраты',
          details: 'Возврат',
          backTo: {
            profile: 'Назад в\u00a0профиль',
            order: 'Назад к\u00a0заказу {{order}}',
            chat: 'Назад в\u00a0чат',
          },
          item: {
            order: 'Заказ',
            date: 'Дата заявки',
            requested: 'Сумма заявки',
            approved: 'Одобрили',
            promo: 'Промокодом',
            bonuses: 'Бонусами',
            packs: '{{name}}\u00a0×\u00a0{{count}}',
            weighed: '{{name}}, {{weight}}',
            toOrder: 'Открыть заказ',
            copy: 'Скопировать номер заказа',
            copied: 'Номер заказа скопирован',
          },
          about: {
            reason: 'Причина',
            userComment: 'Ваш комментарий',
            photos: 'Ваши фото',
            storeComment: 'Ответ магазина',
            storeAddress: 'Куда вернуть товар',
          },
          unknown: 'Не\u00a0получилось открыть возврат. Найдите его в\u00a0списке возвратов',
          toList: 'К\u00a0списку',
          list: {
            empty: {
              title: 'Возвратов нет',
              description: 'Если с\u00a0товаром что-то не\u00a0так, напишите нам со\u00a0страницы заказа',
            },
            error: {
              title: 'Не\u00a0загрузилось',
              description: 'Проверьте интернет и\u00a0попробуйте ещё раз',
              buttonTitle: 'Обновить',
            },
            moreFailed: 'Дальше не\u00a0загрузилось',
          },
          ofOrder: {title: 'Возвраты по\u00a0заказу', label: 'Посмотреть, что с\u00a0ними'},
        },
      },
    },
  },
  'refunds',
);

/** These texts belong to the order screen, because they are shown there. */
export const {t: tOrder} = generateTranslation(
  {
    ru: {
      translation: {
        orderScreen: {
          fastRefund: {
            description: 'Чего-то не\u00a0хватает или товар испорчен? Напишите, и\u00a0мы вернём деньги',
            button: 'Сообщить о\u00a0проблеме',
          },
        },
      },
    },
  },
  'orderScreen',
);
