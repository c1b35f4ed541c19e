import {generateTranslation} from '@lmco/core-translation';

export const {t: blockTexts} = generateTranslation(
  {
    ru: {
      translation: {
        storeBlock: {
          minOrderAmount: 'от {{amount}} ₽',
          delivery: 'Доставка',
          deliveryUnavailable: 'Доставка недоступна',
          order: 'Заказ',
          storeRatingText: 'Рейтинг',
          currencySign: '₽',
          currencyShortName: 'руб.',
          numberFrom: 'от',
          numberTo: 'до',
        },
      },
    },
  },
  'storeBlock',
);
