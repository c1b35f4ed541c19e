import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        map: {
          errors: {somethingWentWrong: 'Что-то пошло не так. Попробуйте ещё раз'},
          olvaAttach: {
            olvaIdAttached: 'Вы привязали номер телефона',
            olvaPrimeEnabled: 'Подписка Vuzez теперь доступна в профиле',
          },
        },
      },
    },
  },
  'map',
);
