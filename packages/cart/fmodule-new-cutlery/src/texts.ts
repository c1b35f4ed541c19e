import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        cartCutlery: {
          perItemLabel: '{{quantity}} шт',
          cutlerySwitcherLabel: 'Приборы',
          maxCutleriesAmountNotification:
            'Это максимальное количество приборов\u00a0— добавить больше нельзя',
          notWritten: 'Не получилось сохранить приборы. Попробуйте ещё раз',
        },
      },
    },
  },
  'cartCutlery',
);
