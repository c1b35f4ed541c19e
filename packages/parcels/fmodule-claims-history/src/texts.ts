import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        claimsHistory: {
          title: 'Мои посылки',
          number: 'Посылка {{number}}',
          empty: 'Посылок пока не\u00a0было',
          failed: 'Не\u00a0получилось загрузить посылки',
          commentErrorText: 'Напишите хотя\u00a0бы пару слов',
          status: {
            accepted: 'Ищем курьера',
            cancelling: 'Отменяем',
            cancelled: 'Отменили',
            shipping: 'В\u00a0пути',
            shipped: 'Доставили',
          },
        },
      },
    },
  },
  'claimsHistory',
);
