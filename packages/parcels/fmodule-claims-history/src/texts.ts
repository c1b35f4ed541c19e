import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        claimsHistory: {
          title: 'Мои посылки',
          number: 'Заказ {{number}}',
          kept: 'удержали {{price}}',
          about: 'Посылка {{number}}: {{status}}, {{day}}',
          repeat: 'Повторить',
          empty: 'Посылок пока не\u00a0было',
          send: 'Отправить посылку',
          failed: 'Не\u00a0получилось загрузить посылки',
          checkInternet: 'Проверьте интернет и\u00a0попробуйте ещё раз',
          retry: 'Обновить',
          commentErrorText: 'Напишите хотя\u00a0бы пару слов',
        },
      },
    },
  },
  'claimsHistory',
);
