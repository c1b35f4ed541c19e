import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        fmoduleProductListPaginator: {
          slotFormats: {
            onDemand: '{{min}}–{{max}}\u00a0мин',
            from: '{{prefix}} с\u00a0{{time}}',
          },
        },
      },
    },
  },
  'fmoduleProductListPaginator',
);
