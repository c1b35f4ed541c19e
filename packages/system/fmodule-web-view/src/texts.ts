import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        webView: {inOtherTab: 'Страница откроется в\u00a0соседней вкладке', open: 'Открыть'},
      },
    },
  },
  'webView',
);
