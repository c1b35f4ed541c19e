import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        retailerAccruals: {
          addCard: 'Добавьте карту, чтобы их\u00a0получить',
          points: '{{amount}} баллов магазина',
          about: 'Подробнее о\u00a0баллах',
        },
      },
    },
  },
  'retailerAccruals',
);
