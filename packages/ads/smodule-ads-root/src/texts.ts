import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {ru: {translation: {adsRoot: {failed: 'Не\u00a0получилось открыть предложение. Попробуйте ещё раз'}}}},
  'adsRoot',
);
