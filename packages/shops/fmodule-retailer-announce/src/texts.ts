import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        retailerAnnounce: {
          title: 'Карта магазина',
          failed: 'Не\u00a0получилось загрузить. Попробуйте ещё раз',
        },
      },
    },
  },
  'retailerAnnounce',
);
