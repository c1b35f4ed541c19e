import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        promoCode: {
          apply: {
            success: 'Промокод {{value}} применён\n{{description}}',
            rackAttack: 'Применить промокод пока не получится',
          },
          copy: {
            success: {
              new: {title: 'Промокод применён', text: 'Сработает при оформлении заказа'},
              updated: {
                title: 'Новый промокод применён',
                text: 'Сработает при оформлении заказа. Предыдущий\u00a0—\u00a0неактивен',
              },
            },
            worksFrom: 'Сработает от\u00a0{{sum, priceFormat}}\u00a0₽',
            /** The server hasn't responded. */
            unchecked: {
              new: {title: 'Промокод сохранён', text: 'Проверим его при оформлении заказа'},
              updated: {
                title: 'Новый промокод сохранён',
                text: 'Проверим его при оформлении заказа. Предыдущий\u00a0—\u00a0неактивен',
              },
            },
            notFound: {title: 'Не получается применить промокод', text: 'Возможно, он больше не работает'},
          },
          remove: {success: 'Промокод отменён'},
          somethingWentWrong: 'Что-то пошло не так. Попробуйте ещё раз',
        },
      },
    },
  },
  'promoCode',
);
