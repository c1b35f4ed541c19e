import {CartService} from '@lmco/cart-service';
import type {Env} from '@lmco/core-runtime';
import {getCurrentOrderStateFromEnv} from '@lmco/smodule-current-order';
import {createLineItemsByProductId, getChosenTotal} from '@lmco/smodule-product-operations';
import type {Product} from '@lmco/smodule-products';
import {getLineItemInfo} from '@lmco/smodule-products';

/** What the cart holds of a recommended product. */
export type RecsLineItemInfo = {
  readonly isAdded: boolean;
  readonly packs: number;
  /** Roubles for all packs. */
  readonly total: number;
  /** What the line saves. */
  readonly price: number;
  readonly discount: number;
  /** "1,5 кг" */
  readonly formattedQuantity: string;
};

/** By the products' ids; one that isn't in the cart has none. */
export type RecsLineItemsInfo = Readonly<Record<string, RecsLineItemInfo | undefined>>;

export const getRecsLineItem = (product: Product, packs: number): RecsLineItemInfo => {
  const info = getLineItemInfo({packs, total: getChosenTotal(product)}, product);
  return {
    isAdded: info.packs > 0,
    packs: info.packs,
    total: info.total,
    price: info.savingsPrice,
    discount: info.discount,
    formattedQuantity: info.quantityLabel,
  };
};

/** Cards count a product with all that was chosen to go with it. */
export const getRecsLineItemsInfo = (
  products: readonly Product[],
  env: Pick<Env, 'state'>,
): RecsLineItemsInfo => {
  const ordered = CartService.isEnabled
    ? undefined
    : createLineItemsByProductId(getCurrentOrderStateFromEnv(env));
  const info: Record<string, RecsLineItemInfo> = {};
  for (const product of products) {
    const line = ordered
      ? ordered.get(product.serverId)
      : CartService.getLocalCartItemsAggregationByProduct(product);
    if (line) info[product.id] = getRecsLineItem(product, line.packs);
  }
  return info;
};
