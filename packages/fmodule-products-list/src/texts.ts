/*
 * Holds this package's Russian texts; t looks keys up under fmoduleProductsList.
 */
import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {translation: {fmoduleProductsList: {notRefreshed: 'Не получилось обновить список'}}},
  },
  'fmoduleProductsList',
);
