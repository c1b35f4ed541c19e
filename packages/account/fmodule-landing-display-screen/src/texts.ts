import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        landingDisplayScreen: {
          close: 'Закрыть',
          errors: {
            unknown: {
              title: 'Что-то пошло не так',
              description: 'Попробуйте обновить страницу —\n всё должно заработать',
              refresh: 'Обновить страницу',
            },
          },
        },
      },
    },
  },
  'landingDisplayScreen',
);
