import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {ru: {translation: {globalLoader: {late: 'Связь медленная, ждём\u00a0ответа'}}}},
  'globalLoader',
);
