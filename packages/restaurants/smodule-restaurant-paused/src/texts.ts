import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        restaurantPausedModal: {
          title: 'Пока можно только собрать корзину',
          info: 'Оформить заказ получится после открытия ресторана',
          infoFull: 'Сейчас слишком много заказов. Оформить свой получится чуть\u00a0позже',
          selectAnother: 'Выбрать другой ресторан',
          addToCart: 'Добавить в корзину',
          continueButtonTitle: 'Продолжить',
          goBack: 'Вернуться назад',
        },
      },
    },
  },
  'restaurantPausedModal',
);
