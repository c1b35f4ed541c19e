import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        restaurantProductDetails: {
          title: 'Блюдо',
          additionalGroupTitle: 'Добавить к\u00a0блюду',
        },
      },
    },
  },
  'restaurantProductDetails',
);
