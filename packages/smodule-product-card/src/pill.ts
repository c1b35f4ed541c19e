import type {Product} from '@lmco/smodule-products';
import {getLineItemInfo} from '@lmco/smodule-products';
import {getQuantityLabel} from '@lmco/utils-formatters';

/** What the pill under a product says. Prices are roubles. */
export type PillNumbers = {
  readonly name: string;
  /** Of one pack. */
  readonly price: number;
  /** Before the discount. */
  readonly oldPrice?: number | undefined;
  /** In the cart. */
  readonly packs: number;
  readonly quantityLabel: string;
  /** What all packs cost together. */
  readonly total: number;
  readonly isSoldOut: boolean;
};

/** `total` is what the cart says that the packs cost, if it has said it. */
export const getPillNumbers = (product: Product, packs: number, total?: number): PillNumbers => {
  const {name, price, originalPrice, active} = product;
  return {
    name,
    price,
    oldPrice: originalPrice > price ? originalPrice : undefined,
    packs,
    quantityLabel: packs > 0 ? getQuantityLabel(product, packs) : '',
    total: packs > 0 ? getLineItemInfo({packs, total}, product).total : price,
    isSoldOut: !active,
  };
};
