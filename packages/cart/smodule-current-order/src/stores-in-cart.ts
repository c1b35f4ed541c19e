import type {StoreInCart} from '@lmco/cart-service';
import {CartService} from '@lmco/cart-service';
import type {StateSource} from '@lmco/core-runtime';
import {sumRoubles} from '@lmco/core-utils';
import {getCurrentOrderFromEnv} from './api';
import type {CurrentOrder} from './state';

const countProducts = (shipments: CurrentOrder['shipments']) =>
  shipments.flatMap(({storeId, lineItems}) => {
    if (!storeId || lineItems.length === 0) return [];
    const countInBasketValue = sumRoubles(lineItems.map(({total}) => total));
    return [[storeId, {countInBasketValue, countItemsInBasketValue: lineItems.length}] as const];
  });

/** Returns what the cart has of each store, by store id. */
export const getStoreInfoSummaryRec = (
  from: StateSource,
  isCartServiceEnabled: boolean,
): Readonly<Record<string, StoreInCart>> =>
  Object.fromEntries(
    isCartServiceEnabled
      ? CartService.getStoreInfoMap()
      : countProducts(getCurrentOrderFromEnv(from)?.shipments ?? []),
  );
