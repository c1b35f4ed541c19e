import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        orderRepeat: {
          repeat: 'Повторить заказ',
          title: 'Повторить заказ',
          selectAll: 'Выбрать всё',
          productsOutListTitle: 'Сейчас нет в\u00a0наличии',
          inCart: 'В\u00a0корзине уже\u00a0{{amount}}',
          addToCart: 'Добавить в\u00a0корзину',
          addToCartFor: 'Добавить в\u00a0корзину · {{sum}}',
          allOut: 'Всё из\u00a0этого заказа закончилось. Поищем похожее?',
          openShop: 'Открыть магазин',
          dot: ' · ',
          restaurant: {
            title: 'Как в\u00a0прошлый раз?',
            subtitle: 'Блюда из\u00a0последнего заказа можно выбрать заново',
            titleOf: 'Снова из\u00a0«{{name}}»?',
          },
          accessibility: {
            selectAll: 'Выбрать все товары',
          },
          failures: {
            pickup_store_unavailable: 'Здесь больше не\u00a0выдают заказы. Выберите другой магазин',
            delivery_to_address_from_store_unavailable: 'Магазин не\u00a0доставляет по\u00a0вашему адресу',
            delivery_to_address_from_store_unavailable_restaurant:
              'Ресторан не\u00a0доставляет по\u00a0вашему адресу',
            retailer_unavailable: 'Этого магазина у\u00a0нас больше нет',
            retailer_unavailable_restaurant: 'Этого ресторана у\u00a0нас больше нет',
            store_unavailable: 'Магазин сейчас не\u00a0принимает заказы. Попробуйте позже',
            store_unavailable_restaurant: 'Ресторан сейчас не\u00a0принимает заказы. Попробуйте позже',
            items_unavailable: 'Всё из\u00a0этого заказа закончилось',
            items_unavailable_restaurant: 'Этих блюд сейчас не\u00a0готовят',
          },
          notifications: {
            errorUnknown: 'Не\u00a0получилось. Проверьте интернет и\u00a0попробуйте ещё раз',
            someItemsWereNotAdded: 'Некоторые товары не\u00a0добавились',
            selectedPacksLimitExceeded: 'Больше добавить не\u00a0получится',
            onlyCollected:
              'Алкоголь, табак и\u00a0лекарства по\u00a0рецепту не\u00a0привозят: их\u00a0мы не\u00a0добавили',
            adultsOnlyLeftOut: 'Сняли выбор с\u00a0товаров для\u00a0взрослых',
          },
        },
      },
    },
  },
  'orderRepeat',
);
