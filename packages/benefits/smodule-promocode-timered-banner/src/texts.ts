import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        promocodeTimeredBanner: {
          code: 'Промокод {{promocode}}',
          worksFrom: 'Сработает от\u00a0{{sum, priceFormat}}\u00a0₽',
          apply: 'Применить промокод {{promocode}}',
          close: 'Скрыть промокод',
        },
      },
    },
  },
  'promocodeTimeredBanner',
);
