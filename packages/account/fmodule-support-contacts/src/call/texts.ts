import {generateTranslation} from '@lmco/core-translation';

export const {t: tCall} = generateTranslation(
  {
    ru: {
      translation: {
        makeCallTo: {snackbar: {somethingWentWrong: 'Что-то пошло не так. Попробуйте еще раз'}},
      },
    },
  },
  'makeCallTo',
);
