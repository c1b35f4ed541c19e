import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        cartAdditionalOrders: {
          title: 'Привезти вместе с\u00a0заказом?',
          text: 'Его привезут к\u00a0{{time}}. За\u00a0доставку доплачивать не\u00a0нужно',
          textOfSeveral:
            'Заказ на\u00a0{{total, priceFormat}}\u00a0₽ привезут к\u00a0{{time}}. За\u00a0доставку доплачивать не\u00a0нужно',
          button: 'Добавить к\u00a0заказу',
          close: 'Больше не\u00a0предлагать',
        },
      },
    },
  },
  'cartAdditionalOrders',
);
