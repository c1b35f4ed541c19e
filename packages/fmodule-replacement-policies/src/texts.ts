/*
 * Builds the text lookup for the choice of a replacement, whose escaped non-breaking spaces and
 * hyphens keep short words from being parted at the end of a line.
 */
import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        checkoutReplacementPolicies: {
          modal: {
            title: 'Замена товара',
            content:
              'Что\u00a0делать, если\u00a0с\u00a0товаром что\u2011то\u00a0не\u00a0так\u00a0или\u00a0он\u00a0закончился?',
          },
          field: {label: 'Замена товара', choose: 'Выберите, что\u00a0делать'},
        },
      },
    },
  },
  'checkoutReplacementPolicies',
);
