import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        adsSheet: {
          title: 'Реклама',
          more: 'Подробнее',
          trigger: 'Показать рекламу',
        },
      },
    },
  },
  'adsSheet',
);
