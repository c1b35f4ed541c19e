import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        favoritesService: {
          'snackbar.error': 'Не\u00a0получилось. Попробуйте ещё\u00a0раз',
          saved: 'Добавили в\u00a0любимое',
          choosePlace: 'Изменить',
          guest: 'Войдите, и\u00a0товар появится в\u00a0любимом',
          signIn: 'Войти',
        },
      },
    },
  },
  'favoritesService',
);
