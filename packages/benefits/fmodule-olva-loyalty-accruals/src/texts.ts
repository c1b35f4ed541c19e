import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        loyaltyAccruals: {
          title: 'Вернём бонусами',
          total: 'Бонусы: {{text}}',
          details: 'Из\u00a0чего складывается',
          balance: 'Все бонусы',
        },
      },
    },
  },
  'loyaltyAccruals',
);
