import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        cartRecsProductSubtitle: {
          longSubtitle: '{{price}}\u00a0₽ • {{quantity}}',
          // By the price type of the product.
          per_gram: '{{quantity}}\u00a0г',
          per_kilo: '{{quantity}}\u00a0кг',
          per_item: '{{quantity}}\u00a0шт',
          per_pack: '{{quantity}}\u00a0уп',
          per_package: '{{quantity}}\u00a0уп',
        },
      },
    },
  },
  'cartRecsProductSubtitle',
);
