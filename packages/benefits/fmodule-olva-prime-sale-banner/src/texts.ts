import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {ru: {translation: {olvaPrimeSaleBanner: {waitingForOlvaPrime: 'Подключаем'}}}},
  'olvaPrimeSaleBanner',
);
