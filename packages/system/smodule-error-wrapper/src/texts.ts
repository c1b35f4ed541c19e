import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        errorWrapper: {errors: {somethingWentWrong: 'Что-то пошло не так. Попробуйте ещё раз'}},
      },
    },
  },
  'errorWrapper',
);
