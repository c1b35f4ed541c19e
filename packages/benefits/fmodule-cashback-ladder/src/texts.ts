import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        cashbackLadder: {
          alcoNote: 'Не начисляем бонусы на алкоголь',
          info: 'Как копить бонусы',
        },
      },
    },
  },
  'cashbackLadder',
);
