import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        cartAdditionalOrders: {
          title: 'Привезти вместе с\u00a0заказом?',
          text: 'Его привезут {{when}}. За\u00a0доставку доплачивать не\u00a0нужно',
          textOfSeveral:
            'Заказ на\u00a0{{total, priceFormat}}\u00a0₽ привезут {{when}}. За\u00a0доставку доплачивать не\u00a0нужно',
          today: 'к\u00a0{{time}}',
          anotherDay: '{{day}} к\u00a0{{time}}',
          button: 'Добавить к\u00a0заказу',
          close: 'Больше не\u00a0предлагать',
        },
      },
    },
  },
  'cartAdditionalOrders',
);
