import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        currentOrder: {
          notMoved: 'Не\u00a0получилось сохранить адрес. Проверьте связь и\u00a0попробуйте ещё раз',
        },
      },
    },
  },
  'currentOrder',
);
