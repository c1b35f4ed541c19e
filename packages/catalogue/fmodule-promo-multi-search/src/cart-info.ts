import {CartService} from '@lmco/cart-service';
import type {Env} from '@lmco/core-runtime';
import {formatNumber, getMissingRoubles} from '@lmco/core-utils';
import {getCurrentOrderFromEnv} from '@lmco/smodule-current-order';
import {t} from './texts';

/** A store's part of the cart. The total is in roubles. */
export type StoreInCart = {readonly itemsInCart: number; readonly total: number};
export type CartInfo = ReadonlyMap<number, StoreInCart>;

/** An empty cart costs 0, even if the cart service still has its previous price. */
const getStoreInCart = (storeId: number): StoreInCart => {
  const itemsInCart = CartService.getItemsCountByStoreId(storeId);
  return {itemsInCart, total: itemsInCart > 0 ? (CartService.getTotalPriceByStoreId(storeId) ?? 0) : 0};
};

export const mapCartServiceToRetailerInfo = (storeIds: readonly number[]): CartInfo =>
  new Map(storeIds.map(storeId => [storeId, getStoreInCart(storeId)]));

export const mapOrderToRetailersInfo = (env: Pick<Env, 'state'>): CartInfo =>
  new Map(
    (getCurrentOrderFromEnv(env)?.shipments ?? []).map(({storeId, lineItems, itemTotal}) => [
      storeId ?? 0,
      {itemsInCart: lineItems.length, total: lineItems.length > 0 ? (itemTotal ?? 0) : 0},
    ]),
  );

const formatRoubles = (value: number | string) => `${value}\u00a0₽`;

/** Returns the texts that tell how much is missing to the store's minimum order. */
export const getOrderInfo = (
  itemsInCart: number,
  total: number,
  minimumOrder: number,
): {readonly text: string; readonly valueString: string} => {
  if (total > 0 && total >= minimumOrder)
    return {text: t('inBasket'), valueString: formatRoubles(formatNumber(Math.round(total)))};
  if (itemsInCart <= 0) return {text: t('minOrder'), valueString: formatRoubles(minimumOrder)};
  return {
    text: t('beforeOrder'),
    valueString: formatRoubles(formatNumber(getMissingRoubles(minimumOrder, total))),
  };
};
