import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        restaurantMenu: {
          notRefreshed: 'Не\u00a0получилось обновить. Проверьте интернет и\u00a0попробуйте ещё раз',
        },
      },
    },
  },
  'restaurantMenu',
);
