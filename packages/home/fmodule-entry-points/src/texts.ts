import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        entryPoints: {
          loyaltyCards: {card: 'Карта ', myCard: 'Моя карта '},
          discounts: 'Скидки',
          catalog: 'Каталог',
          purchased: 'Уже\u00a0покупали',
          favorites: 'Любимые',
          pl_retailer: 'Карта\u00a0',
        },
      },
    },
  },
  'entryPoints',
);
