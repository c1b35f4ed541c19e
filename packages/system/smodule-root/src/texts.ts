import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {ru: {translation: {root: {errors: {somethingWentWrong: 'Что-то пошло не так'}}}}},
  'root',
);
