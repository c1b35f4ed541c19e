import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        preAssembledCart: {
          title: 'Готовая корзина',
          selectAll: 'Выбрать всё',
          addToCart: 'Добавить в\u00a0корзину',
          addToCartFor: 'Добавить в\u00a0корзину · {{sum}}',
          emptyCartTitle: 'Готовой корзины пока нет',
          emptyCartDescription: 'Загляните позже: соберём новую',
          emptyCartButton: 'Вернуться в\u00a0магазин',
          entryDescription_0: '{{count}} товар одним нажатием',
          entryDescription_1: '{{count}} товара одним нажатием',
          entryDescription_2: '{{count}} товаров одним нажатием',
          errorTitle: 'Корзина не\u00a0открылась',
          errorSubtitle: 'Проверьте интернет и\u00a0попробуйте ещё раз',
          errorButton: 'Обновить',
          accessibility: {
            selectAllButton: 'Выбрать все товары',
            addAll: 'Добавить выбранные товары в\u00a0корзину',
            addAllFor: 'Добавить выбранные товары в\u00a0корзину, {{sum}}',
            close: 'Закрыть',
          },
          notifications: {
            selectedPacksLimitExceeded: 'Больше добавить не\u00a0получится',
            someItemsWereNotAdded: 'Некоторые товары не\u00a0добавились',
            noStore: 'По\u00a0вашему адресу этот магазин не\u00a0доставляет',
            somethingWrong: 'Что-то пошло не\u00a0так',
          },
        },
      },
    },
  },
  'preAssembledCart',
);
