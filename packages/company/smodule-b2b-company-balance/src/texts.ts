import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        b2bCompanyBalance: {
          title: 'Баланс компании',
          negativeBalance: 'Пополните баланс, чтобы погасить долг',
          positiveBalance: 'С\u00a0баланса оплачиваются заказы по\u00a0счёту',
          topUp: 'Пополнить',
          failed: 'Не\u00a0получилось узнать баланс',
          refresh: 'Обновить',
          accessibility: {topUp: 'Баланс компании: {{balance}}. Пополнить'},
        },
      },
    },
  },
  'b2bCompanyBalance',
);
