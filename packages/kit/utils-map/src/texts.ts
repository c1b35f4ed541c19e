import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {ru: {translation: {map: {map: 'Карта', sources: 'Источники карты'}}}},
  'map',
);
