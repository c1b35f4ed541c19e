import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {ru: {translation: {effectsAsyncAlert: {understood: 'Понятно'}}}},
  'effectsAsyncAlert',
);
