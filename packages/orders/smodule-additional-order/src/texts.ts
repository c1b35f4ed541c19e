import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        additionalOrder: {
          adult: 'К заказу нельзя добавить алкоголь. Его можно купить и забрать только в магазине',
          shopUnknown: 'Не\u00a0получилось открыть магазин. Попробуйте со\u00a0страницы заказа',
          added: 'Добавили к\u00a0заказу: {{name}}',
          unanswered:
            'Магазин не\u00a0ответил. Проверьте в\u00a0заказе, появился\u00a0ли там товар: {{name}}',
          addedOnLeaving: 'Добавили к\u00a0заказу. Привезём всё вместе',
          mergeAvailable: 'Этот магазин уже собирает ваш заказ. Можно добавить товары к\u00a0нему',
          openCart: 'В\u00a0корзину',
          payer: 'Платит {{name}}',
          payerSelf: 'Заказ личный: платите вы\u00a0сами, а\u00a0не\u00a0компания',
        },
      },
    },
  },
  'additionalOrder',
);
