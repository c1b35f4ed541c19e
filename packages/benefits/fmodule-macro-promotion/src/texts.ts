import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        macroPromotion: {
          title: 'Акция',
          storesShelfTitle: 'Магазины',
          restaurantsShelfTitle: 'Рестораны',
          productsShelfTitle: 'Товары по\u00a0акции',
          notRenewed: 'Не\u00a0получилось обновить страницу',
          accessibility: {back: 'Назад', imageBackground: 'Фоновое изображение'},
        },
      },
    },
  },
  'macroPromotion',
);
