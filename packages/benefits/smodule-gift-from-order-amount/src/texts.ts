import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        giftFromOrderAmount: {
          addedToCart: 'Добавили в корзину',
          noMoreProduct: 'Товара за 1 ₽\u00a0больше нет',
          unableToAddToCart: 'Не получится добавить в корзину',
          goneFromCart: 'Подарок пришлось убрать',
          goneFromCartReason: 'Он\u00a0положен к\u00a0заказу от\u00a0{{price}}',
          remainingPriceForGift: 'Ещё {{price}}',
          untilGift: '{{remaining}} до\u00a0подарка за\u00a0{{price}}',
          minCartPrice: 'К\u00a0заказу от\u00a0{{price}}',
          take: 'Забрать',
          howToGet: 'Как получить',
          conditionOfReceipt: 'Ещё {{price}} ₽,\u00a0и можно забрать',
          conditions:
            'Закажите в\u00a0этом магазине на\u00a0{{sum}} или больше\u00a0— и\u00a0товар ваш за\u00a0{{price}}',
          goToCart: 'Перейти в корзину',
          outOfStock: 'Нет в наличии',
          quantity: '{{quantity}} шт',
          screenTitle: 'Товар за 1\u00a0₽',
          accessibility: {
            general: {
              minusBtn: 'Уменьшить количество товара',
              plusBtn: 'Увеличить количество товара',
              quantity: 'В заказе {{count}}',
            },
            banner: {
              promotionInProgress:
                'Акция: товар за 1 рубль, если заказ от {{minCartPrice}}. Купите ещё — {{remainingPrice}}, чтобы получить',
              readyToTake: 'Готово! Можно забрать товар за {{price}}',
            },
            snippet: {title: 'Акционный товар за {{price}} {{productName}}'},
            screen: {
              close: 'Закрыть',
              name: 'Акционный товар за {{price}}. Модальное окно',
              priceTitle: 'Цена —\u00a0{{price}}',
              conditionButtonTitle: 'До подарка за {{giftPrice}} ещё {{remainingPrice}}',
              takeButton: 'Забрать за {{price}}',
            },
          },
        },
      },
    },
  },
  'giftFromOrderAmount',
);
