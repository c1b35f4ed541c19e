import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        comboOptions: {
          title: 'Осталось выбрать',
          dishTitle: 'Как приготовить',
          errorScreen: {
            title: 'Что-то пошло не так',
            subtitle: 'Попробуйте обновить страницу — это может помочь',
            button: 'Обновить',
          },
          addToCart: 'В корзину',
          confirmButton: 'Подтвердить',
        },
      },
    },
  },
  'comboOptions',
);
