import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        daasActiveClaims: {
          buttons: {repeat: 'Повторить заказ'},
          label: 'Посылка {{number}}: {{status}}. {{description}}',
        },
      },
    },
  },
  'daasActiveClaims',
);
