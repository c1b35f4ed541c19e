import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {ru: {translation: {ads: {promoCopied: 'Промокод скопирован'}}}},
  'ads',
);
