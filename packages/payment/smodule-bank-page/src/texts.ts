import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        bankPage: {
          inOtherTab:
            'Страница банка открыта в\u00a0соседней вкладке. Закончите там\u00a0— и\u00a0мы продолжим здесь',
          toOpen: 'Страница банка откроется в\u00a0новой вкладке',
          closed: 'Вы закрыли страницу банка. Её можно открыть ещё раз',
          leftOpen: 'Страница банка открыта давно и\u00a0могла устареть',
          open: 'Открыть страницу',
          openAgain: 'Открыть ещё раз',
          slow: 'Связь медленная, ждём\u00a0ответа',
        },
      },
    },
  },
  'bankPage',
);
