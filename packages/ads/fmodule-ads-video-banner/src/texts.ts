import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        adsVideo: {open: 'Реклама: видео', soundOn: 'Включить звук', soundOff: 'Выключить звук'},
      },
    },
  },
  'adsVideo',
);
