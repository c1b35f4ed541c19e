import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {ru: {translation: {adsWebView: {title: 'Реклама', search: 'Поиск по\u00a0магазинам'}}}},
  'adsWebView',
);
