import {generateTranslation} from '@lmco/core-translation';

export const {t, Translation} = generateTranslation(
  {
    ru: {
      translation: {
        badges: {
          discount: '−{{discount}}%',
        },
      },
    },
  },
  'badges',
);
