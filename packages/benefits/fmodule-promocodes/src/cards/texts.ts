import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        promoCodeCards: {
          title: 'Промокоды',
          actions: {apply: 'Применить', applied: 'Применён'},
          accessibility: {showInfo: 'Показать информацию о промокоде'},
        },
      },
    },
  },
  'promoCodeCards',
);
