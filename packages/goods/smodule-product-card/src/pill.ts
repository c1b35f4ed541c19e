import type {Product} from '@lmco/smodule-products';
import {describeDish, getLineItemInfo, getSizedName} from '@lmco/smodule-products';
import {getQuantityLabel} from '@lmco/utils-formatters';

/** What the price button of a product shows. Prices are in roubles. */
export type PriceButtonData = {
  readonly name: string;
  /** For screen readers, because a shelf can contain one product in several sizes. */
  readonly sizedName: string;
  /** The price of one pack. */
  readonly price: number;
  /** `price` is the lowest price. A required option that is still missing can raise it. */
  readonly isMinimumPrice?: boolean | undefined;
  /** The price before the discount. */
  readonly oldPrice?: number | undefined;
  /** Number of packs in the cart. */
  readonly packs: number;
  readonly quantityLabel: string;
  /** The price of all packs together. */
  readonly total: number;
  readonly isSoldOut: boolean;
};

const nameWithSize = (product: Product): string => {
  const dishSize = product.vertical === 'restaurant' ? describeDish(product, []) : '';
  return [getSizedName(product), dishSize].filter(Boolean).join(', ');
};

/** What the missing required options of a dish add to its price at least, and whether they can add more. */
const getMissingOptionsPrice = ({options}: Product) => {
  let [least, most] = [0, 0];
  for (const {minItems, items} of options) {
    const missing = (minItems ?? 0) - items.filter(({selected}) => selected).length;
    if (missing <= 0) continue;
    const prices = items.flatMap(({selected, price}) => (selected ? [] : (price ?? 0))).sort((a, b) => a - b);
    for (const price of prices.slice(0, missing)) least += price;
    for (const price of prices.slice(-missing)) most += price;
  }
  return {least, isMinimumPrice: most > least};
};

/** `total` is the price of the packs according to the cart, if it is known. */
export const getPriceButtonData = (product: Product, packs: number, total?: number): PriceButtonData => {
  const {name, originalPrice, active} = product;
  const {least, isMinimumPrice} = getMissingOptionsPrice(product);
  const price = product.price + least;
  return {
    name,
    sizedName: nameWithSize(product),
    price,
    isMinimumPrice,
    oldPrice: originalPrice > product.price ? originalPrice + least : undefined,
    packs,
    quantityLabel: packs > 0 ? getQuantityLabel(product, packs) : '',
    total: packs > 0 ? getLineItemInfo({packs, total}, product).total : price,
    isSoldOut: !active,
  };
};
