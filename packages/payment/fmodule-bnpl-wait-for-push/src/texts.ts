import {generateTranslation} from '@lmco/core-translation';

export const Translation = generateTranslation(
  {
    ru: {
      translation: {
        bnplWebView: {
          title: 'Оплата частями',
          rejected: 'В\u00a0оплате частями отказали. Попробуйте другой способ оплаты',
          notFinished: 'Заявка в\u00a0банке не\u00a0закончена. Заказ ждёт, можно попробовать ещё раз',
          waiting: 'Банк ещё думает. Попробуйте через минуту или выберите другой способ оплаты',
          unsure: 'Не\u00a0получилось узнать ответ банка. Нажмите ещё раз: дважды деньги не\u00a0спишутся',
          notLoaded: 'Страница банка не\u00a0загрузилась',
          notLoadedHint: 'Проверьте связь и\u00a0попробуйте ещё раз',
          retry: 'Обновить',
        },
      },
    },
  },
  'bnplWebView',
);
export const {t} = Translation;
