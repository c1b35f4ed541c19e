import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        promocodeTimeredBanner: {
          code: 'Промокод {{promocode}}',
          copy: 'Скопировать промокод {{promocode}}. {{text}}',
        },
      },
    },
  },
  'promocodeTimeredBanner',
);
