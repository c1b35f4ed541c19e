import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        cartAdditionalOrders: {
          title: 'Привезти вместе с\u00a0заказом?',
          order: 'Его привезут{{when}} по\u00a0адресу: {{place}}',
          orderOfSeveral:
            'Заказ на\u00a0{{total, priceFormat}}\u00a0₽ привезут{{when}} по\u00a0адресу: {{place}}',
          apartment: 'кв.\u00a0{{apartment}}',
          payer: 'Платит {{name}}',
          delivery: 'За\u00a0доставку доплачивать не\u00a0нужно',
          today: ' к\u00a0{{time}}',
          anotherDay: ' {{day}} к\u00a0{{time}}',
          button: 'Добавить к\u00a0заказу',
          close: 'Больше не\u00a0предлагать',
        },
      },
    },
  },
  'cartAdditionalOrders',
);
