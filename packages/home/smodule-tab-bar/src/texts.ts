import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        tabbar: {
          grocery: 'Магазин',
          restaurant: 'Ресторан',
          pharm: 'Аптека',
          catalog: 'Каталог',
          favorites: 'Любимые',
          profile: 'Профиль',
          b2bProfile: 'Компания',
          news: 'есть новое',
        },
      },
    },
  },
  'tabbar',
);
