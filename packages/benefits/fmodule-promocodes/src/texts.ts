import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        promocodes: {
          title: 'Промокод',
          entry: {
            title: 'Промокод',
            applied: 'Промокод {{code}}',
            refused: 'Промокод {{code}} не\u00a0подошёл',
            hasTerms: 'Есть условия',
            count_0: '{{count}} промокод для\u00a0этого заказа',
            count_1: '{{count}} промокода для\u00a0этого заказа',
            count_2: '{{count}} промокодов для\u00a0этого заказа',
          },
          field: 'Введите промокод',
          clear: 'Стереть промокод',
          refused: '{{code}}: {{reason}}',
          apply: 'Применить',
          cancel: 'Отменить',
          terms: 'Условия',
          done: 'Готово',
          offered: 'Для\u00a0этого магазина',
          goShopping: 'За\u00a0покупками',
          applyPromoCode: 'Применить',
          accessibility: {
            promocode: 'Промокод. {{description}}. {{deliveryType}}. {{endsAt}}',
            cancel: 'Отменить промокод {{code}}',
            terms: 'Условия промокода',
          },
        },
      },
    },
  },
  'promocodes',
);
