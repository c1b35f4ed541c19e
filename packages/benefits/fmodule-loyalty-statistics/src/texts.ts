import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        loyaltyStatistics: {
          accrual: 'Начислено',
          charge: 'Потрачено',
        },
      },
    },
  },
  'loyaltyStatistics',
);
