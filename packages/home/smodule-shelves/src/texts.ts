import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        shelves: {
          screen: {retailerBlock: {delivery: 'Доставка', unavailable: 'недоступна'}},
        },
      },
    },
  },
  'shelves',
);
