import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        claimsHistory: {
          title: 'Мои посылки',
          number: 'Заказ {{number}}',
          about: 'Посылка {{number}}: {{status}}, {{day}}',
          repeat: 'Повторить',
          empty: 'Посылок пока не\u00a0было',
          failed: 'Не\u00a0получилось загрузить посылки',
          commentErrorText: 'Напишите хотя\u00a0бы пару слов',
        },
      },
    },
  },
  'claimsHistory',
);
