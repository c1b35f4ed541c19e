import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        addressLosses: {
          title: 'Сменить адрес?',
          message: 'По\u00a0новому адресу привезём не\u00a0всё. Там нет:',
          more_0: 'и\u00a0ещё {{count}}\u00a0товар',
          more_1: 'и\u00a0ещё {{count}}\u00a0товара',
          more_2: 'и\u00a0ещё {{count}}\u00a0товаров',
          confirm: 'Сменить адрес',
          cancel: 'Оставить прежний',
        },
      },
    },
  },
  'addressLosses',
);
