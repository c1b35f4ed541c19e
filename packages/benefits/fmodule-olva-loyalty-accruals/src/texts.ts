import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        loyaltyAccruals: {
          title: 'Вернём бонусами',
          details: 'Из\u00a0чего складывается',
          balance: 'Все бонусы',
        },
      },
    },
  },
  'loyaltyAccruals',
);
