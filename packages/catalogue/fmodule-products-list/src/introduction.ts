import type {Update} from '@lmco/core-runtime';
import {makeCancelDispatch, makeDelayedDispatchEffect, next, pair} from '@lmco/core-runtime';
import {RETAILER_PRODUCT_MODAL_SCREEN} from '@lmco/fmodule-retailer-product-modal';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import {getProductsData} from '@lmco/smodule-product-list-paginator';
import {getPacks} from '@lmco/smodule-product-operations';
import {msgs} from './messages';
import type {ListEnv} from './pages';
import type {ProductsListState as State} from './state';

// In a list with products of several stores, each store is a separate order. When the customer adds the first
// product of a store, a bottom sheet shows what else it has. This happens once for each store.

/**
 * Pause after the last press, so that the bottom sheet doesn't interrupt a customer who presses "plus"
 * repeatedly.
 */
const PAUSE_AFTER_PRESS_MS = 700;

const getProducts = (state: State) => getProductsData(state)?.productsData ?? [];

export const rememberAddedProduct = (
  state: State,
  {productId}: {readonly productId?: string | undefined},
  {flags, currentRoute}: ListEnv,
): State => {
  const product = getProducts(state).find(({id}) => id === productId);
  const isStoreIntroduced = !product || state.introducedStoreIds.includes(product.storeId);
  if (isStoreIntroduced || state.fetchParams.storeId || flags.type) return state;
  return {...state, added: {productId: product.id, routeKey: currentRoute?.key}};
};

/**
 * Restarts the pause after every change of the cart. The product may be added late, because the customer may
 * have to answer a question first, for example about their age.
 */
export const scheduleStoreProductsSheet = ([state, effects]: Update<State>, {id}: ListEnv): Update<State> =>
  state.added
    ? pair(state, [
        effects,
        makeCancelDispatch(`${id}/introduction`),
        makeDelayedDispatchEffect(msgs.productAdded(), id, {
          timeMs: PAUSE_AFTER_PRESS_MS,
          id: `${id}/introduction`,
        }),
      ])
    : pair(state, effects);

export const showStoreProductsSheet = (state: State, {currentRoute}: ListEnv): Update<State> => {
  const {added, introducedStoreIds} = state;
  const products = getProducts(state);
  const product = products.find(({id}) => id === added?.productId);
  // The product was removed again, or the customer has left the screen.
  if (!product || getPacks(product) === 0 || currentRoute?.key !== added?.routeKey)
    return next({...state, added: undefined});
  const {storeId} = product;
  const otherProducts = products.filter(
    other => other !== product && other.storeId === storeId && getPacks(other) > 0,
  );
  return pair(
    {...state, added: undefined, introducedStoreIds: [...introducedStoreIds, storeId]},
    makeNavigateEffect({
      name: RETAILER_PRODUCT_MODAL_SCREEN,
      params: {flags: {storeId, products: [product, ...otherProducts]}},
    }),
  );
};
