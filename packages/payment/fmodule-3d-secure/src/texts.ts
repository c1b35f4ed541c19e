import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        checkout3dSecure: {
          headerTitle: 'Оплата',
          notLoaded: 'Страница банка не\u00a0загрузилась',
          notLoadedHint: 'Проверьте связь и\u00a0попробуйте ещё раз. Дважды деньги не\u00a0спишутся',
          retry: 'Обновить',
          refused: 'Банк не\u00a0подтвердил оплату. Попробуйте ещё раз или выберите другой способ',
          notConfirmed: 'Оплата не\u00a0подтверждена. Заказ ждёт, можно попробовать ещё раз',
          unsure:
            'Не\u00a0получилось узнать, прошла\u00a0ли оплата. Нажмите ещё раз: дважды деньги не\u00a0спишутся',
        },
      },
    },
  },
  'checkout3dSecure',
);
