import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        goodsCard: {
          addToCart: 'В корзину',
          perItem: '{{quantity}} шт',
          soldOut: 'Закончился',
          total: '{{total, priceFormat}}\u00a0₽',
          forAdults: '18+',
          byPrescription: 'По рецепту',
          pricePerVolume: '{{price, priceFormat}}\u00a0₽ за\u00a0{{volume}}',
          cheaperFrom: '{{price, priceFormat}} ₽ от {{quantity}}',
          accessibility: {
            addToCart: 'Добавить в корзину: {{name}}',
            addToOrder: 'Добавить к заказу: {{name}}',
            addOne: 'Добавить ещё: {{name}}',
            removeOne: 'Убрать: {{name}}',
            changeAmount: 'В корзине {{quantity}} на сумму {{sum}}, изменить количество: {{name}}',
            amount: 'В корзине {{quantity}} на сумму {{sum}}',
            price: 'цена {{price}}',
            priceFrom: 'цена от {{price}}',
            discount: 'скидка {{discount}}%, раньше {{price}}',
            rating: 'оценка {{score}}',
            soldOut: 'закончился',
            inCart: 'в корзине {{quantity}}',
            photos: 'Фото товара',
          },
        },
      },
    },
  },
  'goodsCard',
);

/** Texts for the lines that only few products have. */
export const {t: tVertical} = generateTranslation(
  {
    ru: {
      translation: {
        cardProductVertical: {
          labels: {
            humanVolumeWithDosing: ' · {{humanVolume}}',
            productOfTheDay: 'Товар дня',
          },
        },
      },
    },
  },
  'cardProductVertical',
);

/** Texts for the description of a dish. */
export const {t: tDish} = generateTranslation(
  {
    ru: {
      translation: {
        dishDescription: {description: 'Описание:', composition: 'Состав:', more: 'ещё'},
      },
    },
  },
  'dishDescription',
);
