import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation({ru: {translation: {sort: {modalTitle: 'Сортировка'}}}}, 'sort');
