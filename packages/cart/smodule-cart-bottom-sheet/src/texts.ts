import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        cartBottomSheet: {
          title: 'Корзина',
          carts: {one: 'корзина', two: 'корзины', some: 'корзин'},
          rublesSign: '₽',
          accessibility: {label: 'Перейти в корзину'},
        },
      },
    },
  },
  'cartBottomSheet',
);
