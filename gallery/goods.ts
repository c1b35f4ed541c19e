import '@lmco/smodule-stores-map/register';
import {convertDtoToProduct, makeProductDTO, type Product, type ProductDTO} from '@lmco/smodule-products';
import {picture} from './stores';

const SIZES = {miniUrl: 120, smallUrl: 360, previewUrl: 360, productUrl: 800, originalUrl: 1200};

const photoOf = (thing: string, ground: string) =>
  Object.fromEntries(
    Object.entries(SIZES).map(([name, size]) => [name, picture(`whole/${ground}`, size, thing)]),
  ) as Record<keyof typeof SIZES, string>;

let lastId = 0;

/** A product as the server sends it. Its photo is a picture from the local service on a light background. */
export const makeGoods = (thing: string, ground: string, known: Partial<ProductDTO>): Product => {
  lastId += 1;
  return convertDtoToProduct(
    makeProductDTO({id: lastId, images: thing ? [photoOf(thing, ground)] : [], ...known}),
  );
};

/** One product for each case that a card has to support. */
export const goods = {
  plain: makeGoods('1f95b', 'e9f2f9', {
    name: 'Молоко «Ферма у реки» пастеризованное 3,2%',
    humanVolume: '930 мл',
    price: 89.9,
    score: 4.9,
    scoreDetails: {commentCount: 312},
  }),
  cheaper: makeGoods('1f353', 'fbedea', {
    name: 'Клубника отборная',
    humanVolume: '250 г',
    price: 189.9,
    originalPrice: 249.9,
    bmplValues: {'3': 169.9},
    score: 4.7,
    scoreDetails: {commentCount: 86},
  }),
  weighed: makeGoods('1f951', 'eef5e6', {
    name: 'Авокадо хасс спелый',
    humanVolume: '500 г',
    priceType: 'per_kilo',
    gramsPerUnit: 500,
    price: 99.9,
    unitPrice: 199.8,
    score: 4.8,
    scoreDetails: {commentCount: 204},
  }),
  dear: makeGoods('1f9c0', 'faf3e3', {
    name: 'Сыр «Озёрный» выдержанный, 24 месяца, из молока коров, которые пасутся у озера',
    humanVolume: '500 г',
    priceType: 'per_kilo',
    gramsPerUnit: 500,
    price: 1189.9,
    originalPrice: 1449.9,
    unitPrice: 2379.8,
    originalUnitPrice: 2899.8,
    score: 4.8,
    scoreDetails: {commentCount: 1037},
  }),
  soldOut: makeGoods('1f950', 'faf3e3', {
    name: 'Круассан сливочный с миндалём',
    humanVolume: '80 г',
    price: 99,
    active: false,
    score: 4.9,
    scoreDetails: {commentCount: 58},
  }),
  adult: makeGoods('1f377', 'f1eef9', {
    name: 'Вино красное сухое «Старая лоза»',
    humanVolume: '0,75 л',
    price: 749,
    adult: true,
  }),
  fewLeft: makeGoods('1f36b', 'faf3e3', {
    name: 'Шоколад горький с морской солью и карамелью',
    humanVolume: '90 г',
    price: 119.9,
    originalPrice: 199.9,
    stockDiscountProductCount: 60,
    stockDiscountProductLeft: 12,
    discountEndsAt: new Date(Date.now() + 60 * 3_600_000).toISOString(),
    score: 4.6,
    scoreDetails: {commentCount: 19},
  }),
  noPhoto: makeGoods('', '', {name: 'Спички', humanVolume: '10 шт', price: 12}),
} satisfies Record<string, Product>;
