import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        games: {
          title: 'Игра',
          close: 'Закрыть игру',
          guest: 'Войдите, чтобы сыграть',
          snackbar: {error: 'Что-то пошло не так'},
        },
      },
    },
  },
  'games',
);
