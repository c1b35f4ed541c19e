import {expect, it} from 'vitest';
import {getProductPrice, getProductSubtitle} from './card-prices';

const plain = {price: 8.2, originalPrice: 8.2, priceType: 'per_item', discount: 0, itemsPerPack: 1};
const _ = '\u00a0';

it.each([
  [plain, 15, '123', `,00${_}₽`, 123],
  [plain, 0, '8', `,20${_}₽`, 8.2],
  [{...plain, price: 411.5, originalPrice: 411.5}, 3, `1${_}234`, `,50${_}₽`, 1234.5],
  [{...plain, discount: 1.2}, 2, '14', `,00${_}₽`, 14],
  [{...plain, originalPrice: 10, priceType: 'per_pack', unitPrice: 7}, 2, '14', `,00${_}₽`, 14],
  [{...plain, originalPrice: 10, priceType: 'per_pack'}, 2, '16', `,40${_}₽`, 16.4],
  [{...plain, originalPrice: 10, unitPrice: 7}, 2, '16', `,40${_}₽`, 16.4],
])('%o with %i packs has the price that the cart will charge', (product, count, rouble, penny, fullPrice) => {
  expect(getProductPrice(product, count)).toEqual({rouble, penny, fullPrice});
});

it.each([
  [plain, undefined, `1${_}шт`],
  [plain, 3, `8,20${_}₽ • 1${_}шт`],
  [{...plain, priceType: 'per_kilo', unitPrice: 114.5}, 0, `114,50${_}₽ • 1${_}кг`],
  [{...plain, priceType: 'per_kilo'}, 0, `8,20${_}₽ • 1${_}кг`],
])('%o shows the contents of a pack below its name', (product, count, subtitle) => {
  expect(getProductSubtitle(product, count)).toBe(subtitle);
});
