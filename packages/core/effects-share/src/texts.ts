import {generateTranslation} from '@lmco/core-translation';

const texts = {
  linkCopied: 'Ссылка скопирована',
  textCopied: 'Текст скопирован',
};

export const {t} = generateTranslation({ru: {translation: {effectsShare: texts}}}, 'effectsShare');
