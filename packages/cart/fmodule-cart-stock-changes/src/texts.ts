import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        stockChangedModal: {
          somethingHasBeenChanged: 'Кое-что изменилось',
          accept: 'Понятно',
          fewerStockItems: 'Стало меньше',
          price: '{{price, priceFormat}}\u00a0₽',
          notifications: {errorUnknown: 'Что-то пошло не так'},
          accessibility: {
            closeButton: 'Вернуться в корзину',
            item: '{{name}}: было {{before}}, стало {{after}}, {{price}}',
          },
        },
      },
    },
  },
  'stockChangedModal',
);
