import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        productDeeplink: {
          noStoreText: 'Такого магазина нет по вашему адресу',
          failed: 'Что-то пошло не так. Попробуйте ещё раз',
          promocode: 'Ваш промокод — {{promocode}}. Введите его при оформлении заказа',
        },
      },
    },
  },
  'productDeeplink',
);
