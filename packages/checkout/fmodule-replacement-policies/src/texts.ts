import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        checkoutReplacementPolicies: {
          modal: {
            title: 'Замена товара',
            content: 'Что\u00a0делать, если с\u00a0товаром что\u2011то не\u00a0так или\u00a0он закончился?',
          },
          field: {label: 'Замена товара', choose: 'Выберите, что\u00a0делать'},
        },
      },
    },
  },
  'checkoutReplacementPolicies',
);
