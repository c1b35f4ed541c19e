import {CartService} from '@lmco/cart-service';
import type {Env} from '@lmco/core-runtime';
import {getCurrentOrderStateFromEnv} from '@lmco/smodule-current-order';
import {createLineItemsByProductId, getChosenTotal} from '@lmco/smodule-product-operations';
import type {Product} from '@lmco/smodule-products';
import {getLineItemInfo} from '@lmco/smodule-products';

/** What the cart contains of a recommended product. */
export type RecsLineItemInfo = {
  readonly isAdded: boolean;
  readonly packs: number;
  /** In roubles, for all packs. */
  readonly total: number;
  /** How much the line saves. */
  readonly price: number;
  readonly discount: number;
  /** For example "1,5 кг". */
  readonly formattedQuantity: string;
};

/** By product id. Products that aren't in the cart are missing. */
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

/** Cards count a product together with all its variants. */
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
