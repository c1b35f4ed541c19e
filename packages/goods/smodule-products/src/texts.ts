import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        stockBar: {
          card: {
            remains: 'Осталось {{value}} шт',
            moreThanFourDaysRemains: 'Еще {{value}} дней',
            fourOrLessDaysRemains: 'Еще {{value}} дня',
            oneDayRemains: 'Еще {{value}} день',
            dot: '·',
          },
          snippet: {remains: '{{value}} шт'},
          productAdded: 'В корзине',
        },
      },
    },
  },
  'stockBar',
);
