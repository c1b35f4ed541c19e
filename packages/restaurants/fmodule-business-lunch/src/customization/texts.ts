import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        comboCustomization: {
          title: 'Состав сета',
          change: 'Хочу это',
          alreadyInCombo: 'Уже в сете',
          addMore: {
            button: 'Добавить что-то ещё',
            title: 'Добавить что-то ещё',
            newCombo: 'Собрать ещё сет',
          },
          maxDishesReachedSnackbar: {
            title: 'Больше 5 позиций добавить нельзя',
            text: 'Вы добавили максимальное количество товаров в сет',
          },
          save: 'Сохранить',
          addToCart: 'В корзину',
          menu: {title: 'Что сделать?', delete: 'Удалить', changeTo: 'Заменить на {{dishName}}'},
          accessibility: {menu: 'Что сделать: {{dishName}}'},
        },
      },
    },
  },
  'comboCustomization',
);
