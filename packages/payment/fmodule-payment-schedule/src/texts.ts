import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        paymentSchedule: {
          bnpl: {
            paymentSchedule: {
              now: 'Сегодня за {{price, priceFormat}}\u00a0₽',
              later: 'Потом {{price, priceFormat}}\u00a0₽\u00a0частями',
            },
          },
        },
      },
    },
  },
  'paymentSchedule',
);
