import {generateTranslation} from '@lmco/core-translation';

// No-break spaces keep short words on the same line as the word that they belong to.
export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        cartNodes: {
          cartItem: {
            outOfStockTitle: 'Закончились',
            selectDeliveryToOrder: 'Только с\u00a0доставкой',
          },
          cartPickupSectionHeaders: {
            reserveInStore: 'Забронируем в\u00a0магазине',
            pickupFromPharmacy: 'Заберёте из\u00a0аптеки',
          },
          pickupNotification: {
            alco: 'Алкоголь не\u00a0привозим. Выберите самовывоз, чтобы забрать его в\u00a0магазине',
            tobacco:
              'Алкоголь и\u00a0табак не\u00a0привозим. Выберите самовывоз, чтобы забрать их в\u00a0магазине',
            drug: 'Рецептурные лекарства не\u00a0привозим. Выберите самовывоз, чтобы забрать их в\u00a0аптеке',
          },
          paymentNotification: 'Оплатить заказ можно только на\u00a0кассе аптеки',
          hidden_0: 'Ещё\u00a0{{count}}\u00a0товар покажем, когда вернётся интернет',
          hidden_1: 'Ещё\u00a0{{count}}\u00a0товара покажем, когда вернётся интернет',
          hidden_2: 'Ещё\u00a0{{count}}\u00a0товаров покажем, когда вернётся интернет',
          RTE: {cart: {goToRestaurant: 'Добавить ещё'}},
          goToCheckoutInfoBanners: {
            titlePickup: 'Самовывоз сейчас не\u00a0работает',
            shouldChangeToDeliveryOrSelectAnotherStore: 'Выберите доставку или другой магазин',
            titleDeliver: 'Доставка сейчас не\u00a0работает',
            shouldChangeToPickup: 'Выберите самовывоз и\u00a0заберите заказ в\u00a0магазине',
            titleOutOfReach: 'Магазин не\u00a0доставляет по\u00a0этому адресу',
            shouldChangeAddress: 'Выберите другой адрес, чтобы оформить заказ',
          },
          recs: {
            title: 'Добавить к\u00a0заказу?',
            titleOf: 'Добавить к\u00a0заказу из\u00a0«{{name}}»?',
          },
          totals: {goods: 'Товары', discount: 'Скидка'},
        },
      },
    },
  },
  'cartNodes',
);
