import {generateTranslation} from '@lmco/core-translation';

const texts = {
  linkReady: 'Ссылка готова',
  textReady: 'Текст готов',
  cancel: 'Отмена',
  share: 'Поделиться',
  linkCopied: 'Ссылка скопирована',
  textCopied: 'Текст скопирован',
};

export const {t} = generateTranslation({ru: {translation: {effectsShare: texts}}}, 'effectsShare');
