import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        addressLosses: {
          title: 'Сменить адрес?',
          message_0:
            'Из\u00a0корзины пропадёт {{count}}\u00a0товар: по\u00a0новому адресу его не\u00a0привезут',
          message_1:
            'Из\u00a0корзины пропадут {{count}}\u00a0товара: по\u00a0новому адресу их не\u00a0привезут',
          message_2:
            'Из\u00a0корзины пропадут {{count}}\u00a0товаров: по\u00a0новому адресу их не\u00a0привезут',
          confirm: 'Сменить',
          cancel: 'Оставить прежний',
        },
      },
    },
  },
  'addressLosses',
);
