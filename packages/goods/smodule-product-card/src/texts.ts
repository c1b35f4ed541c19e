import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        goodsCard: {
          addToCart: 'В корзину',
          perItem: '{{quantity}} шт',
          plus: 'Добавить ещё',
          minus: 'Убрать',
          inOtherStores: 'В других магазинах',
          similar: 'Похожие товары',
          soldOut: 'Закончился',
          total: '{{total, priceFormat}}\u00a0₽',
          forAdults: '18+',
          byPrescription: 'По рецепту',
          pricePerVolume: '{{price}} ₽ за {{volume}}',
          cheaperFrom: '{{price, priceFormat}} ₽ от {{quantity}}',
          accessibility: {
            addToCart: 'Добавить в корзину: {{name}}',
            addOne: 'Добавить ещё: {{name}}',
            removeOne: 'Убрать: {{name}}',
            changeAmount: 'В корзине {{quantity}}, изменить количество: {{name}}',
            price: 'цена {{price}}',
            priceFrom: 'цена от {{price}}',
            discount: 'скидка {{discount}}%, раньше {{price}}',
            rating: 'оценка {{score}}',
            soldOut: 'закончился',
            inCart: 'в корзине {{quantity}}',
          },
        },
      },
    },
  },
  'goodsCard',
);

/** Of the cards with room for more lines. */
export const {t: tVertical} = generateTranslation(
  {
    ru: {
      translation: {
        cardProductVertical: {
          labels: {
            per: 'за',
            benefit: 'Выгода',
            humanVolumeWithDosing: ' · {{humanVolume}}',
            productOfTheDay: 'Товар дня',
          },
        },
      },
    },
  },
  'cardProductVertical',
);

/** Of what a restaurant says of its dish. */
export const {t: tDish} = generateTranslation(
  {
    ru: {
      translation: {
        dishDescription: {description: 'Описание:', composition: 'Состав:', more: 'Ещё'},
      },
    },
  },
  'dishDescription',
);

/** Of the cards with a button that says what it does. */
export const {t: tCard} = generateTranslation(
  {
    ru: {
      translation: {
        dsgnSstmProductCard: {
          savings: 'Выгода {{savings}} ₽',
          discountEndsAt: 'до {{discountEndsAt}}',
          buy: 'Купить',
          bought: 'В корзине',
          dot: ' • ',
          accessibility: {
            middleBtn: 'В корзине {{quantity}}',
            retailer: 'Магазин',
          },
        },
      },
    },
  },
  'dsgnSstmProductCard',
);
