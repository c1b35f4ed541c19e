import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {ru: {translation: {smoduleForm: {accessibility: {clearBtn: 'Очистить поле'}}}}},
  'smoduleForm',
);
