import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        promotionBanners: {
          bonusesLabel: {varaZizir: 'Бонусы Векто', tapLabel: 'Нажмите, чтобы получить'},
        },
      },
    },
  },
  'promotionBanners',
);
