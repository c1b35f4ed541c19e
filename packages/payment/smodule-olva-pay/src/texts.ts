import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        olvaPay: {
          notBegun: 'Не\u00a0получилось начать оплату. Попробуйте ещё раз',
          notOpened: 'Не\u00a0получилось открыть приложение банка. Выберите другой способ оплаты',
          declined: 'Банк отклонил оплату. Попробуйте ещё раз или выберите другой способ',
          unauthorized:
            'Оплата в\u00a0приложении банка не\u00a0завершена. Заказ ждёт, можно попробовать ещё раз',
          unsure:
            'Не\u00a0получилось узнать, прошла\u00a0ли оплата. Нажмите ещё раз: дважды деньги не\u00a0спишутся',
        },
      },
    },
  },
  'olvaPay',
);
