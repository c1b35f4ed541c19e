import {generateTranslation} from '@lmco/core-translation';

export const {t, Translation} = generateTranslation(
  {
    ru: {
      translation: {
        badges: {
          until: 'до',
          by: 'по',
          discount: '−{{discount}}%',
          pharm: 'По\u00a0рецепту',
          prescriptionDrug: 'По\u00a0рецепту',
        },
      },
    },
  },
  'badges',
);
