import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        comboOptions: {
          title: 'Осталось выбрать',
          dishTitle: 'Как приготовить',
          addToCart: 'В корзину',
          confirmButton: 'Подтвердить',
        },
      },
    },
  },
  'comboOptions',
);
