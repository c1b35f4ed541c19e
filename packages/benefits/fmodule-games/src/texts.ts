import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        games: {title: 'Игра', close: 'Закрыть игру', snackbar: {error: 'Что-то пошло не так'}},
      },
    },
  },
  'games',
);
