import type {Product} from '@lmco/smodule-products';
import {getLineItemInfo, getSizedName} from '@lmco/smodule-products';
import {getQuantityLabel} from '@lmco/utils-formatters';

/** What the pill under a product says. Prices are roubles. */
export type PillNumbers = {
  readonly name: string;
  /** For who hears the buttons: a shelf has one product in several sizes. */
  readonly sizedName: string;
  /** Of one pack. */
  readonly price: number;
  /** That is the least: something must still be chosen that can make it dearer. */
  readonly isFrom?: boolean | undefined;
  /** Before the discount. */
  readonly oldPrice?: number | undefined;
  /** In the cart. */
  readonly packs: number;
  readonly quantityLabel: string;
  /** What all packs cost together. */
  readonly total: number;
  readonly isSoldOut: boolean;
};

/** What the choices that a dish can't do without add to its price: the cheapest and the dearest ones. */
const getMissingExtra = ({options}: Product) => {
  let [least, most] = [0, 0];
  for (const {minItems, items} of options) {
    const missing = (minItems ?? 0) - items.filter(({selected}) => selected).length;
    if (missing <= 0) continue;
    const prices = items.flatMap(({selected, price}) => (selected ? [] : (price ?? 0))).sort((a, b) => a - b);
    for (const price of prices.slice(0, missing)) least += price;
    for (const price of prices.slice(-missing)) most += price;
  }
  return {least, isFrom: most > least};
};

/** `total` is what the cart says that the packs cost, if it has said it. */
export const getPillNumbers = (product: Product, packs: number, total?: number): PillNumbers => {
  const {name, originalPrice, active} = product;
  const {least, isFrom} = getMissingExtra(product);
  const price = product.price + least;
  return {
    name,
    sizedName: getSizedName(product),
    price,
    isFrom,
    oldPrice: originalPrice > product.price ? originalPrice + least : undefined,
    packs,
    quantityLabel: packs > 0 ? getQuantityLabel(product, packs) : '',
    total: packs > 0 ? getLineItemInfo({packs, total}, product).total : price,
    isSoldOut: !active,
  };
};
