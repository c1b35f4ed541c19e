import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        extendedCart: {
          notifications: {errorUnknown: 'Что-то пошло не\u00a0так. Попробуйте ещё раз'},
        },
      },
    },
  },
  'extendedCart',
);
