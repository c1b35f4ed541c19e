import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation({ru: {translation: {map: {map: 'Карта'}}}}, 'map');
