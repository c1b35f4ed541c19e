import {generateTranslation} from '@lmco/core-translation';
import {listTexts} from '@lmco/fmodule-store-filtered-screen';

export const {t} = generateTranslation(
  {ru: {translation: {storeFilteredScreenConfig: listTexts}}},
  'storeFilteredScreenConfig',
);
