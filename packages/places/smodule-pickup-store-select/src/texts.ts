import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {ru: {translation: {pickupStoreSelect: {notHere: 'Здесь сейчас нет'}}}},
  'pickupStoreSelect',
);
