import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        adsOrd: {
          title: 'Реклама',
          client: 'Рекламодатель',
          about: 'О рекламодателе',
          marker: 'Номер рекламы',
          copy: 'Скопировать ссылку',
          copied: 'Ссылка скопирована',
        },
      },
    },
  },
  'adsOrd',
);
