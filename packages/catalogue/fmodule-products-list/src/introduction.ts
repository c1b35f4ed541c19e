import type {Update} from '@lmco/core-runtime';
import {makeCancelDispatch, makeDelayedDispatchEffect, next, pair} from '@lmco/core-runtime';
import {RETAILER_PRODUCT_MODAL_SCREEN} from '@lmco/fmodule-retailer-product-modal';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import {getProductsData} from '@lmco/smodule-product-list-paginator';
import {getPacks} from '@lmco/smodule-product-operations';
import {msgs} from './messages';
import type {ListEnv} from './pages';
import type {ProductsListState as State} from './state';

// Where goods of several shops stand side by side, each shop is an order of its own. Who takes something of a shop for the
// first time sees what else it has; after that nobody is held up.

/** Whoever is still pressing plus mustn't meet a sheet. */
const SETTLE_MS = 700;

const getProducts = (state: State) => getProductsData(state)?.productsData ?? [];

export const noteAdded = (
  state: State,
  {productId}: {readonly productId?: string | undefined},
  {flags, currentRoute}: ListEnv,
): State => {
  const product = getProducts(state).find(({id}) => id === productId);
  const isKnown = !product || state.introducedStoreIds.includes(product.storeId);
  if (isKnown || state.fetchParams.storeId || flags.type) return state;
  return {...state, added: {productId: product.id, routeKey: currentRoute?.key}};
};

/** Not before the cart has taken the product: a question may come first, for the age for example. */
export const awaitLastPress = ([state, effects]: Update<State>, {id}: ListEnv): Update<State> =>
  state.added
    ? pair(state, [
        effects,
        makeCancelDispatch(`${id}/introduction`),
        makeDelayedDispatchEffect(msgs.productAdded(), id, {
          timeMs: SETTLE_MS,
          id: `${id}/introduction`,
        }),
      ])
    : pair(state, effects);

export const introduceStore = (state: State, {currentRoute}: ListEnv): Update<State> => {
  const {added, introducedStoreIds} = state;
  const products = getProducts(state);
  const product = products.find(({id}) => id === added?.productId);
  // Taken out again, or the customer has gone on.
  if (!product || getPacks(product) === 0 || currentRoute?.key !== added?.routeKey)
    return next({...state, added: undefined});
  const {storeId} = product;
  const others = products.filter(
    other => other !== product && other.storeId === storeId && getPacks(other) > 0,
  );
  return pair(
    {...state, added: undefined, introducedStoreIds: [...introducedStoreIds, storeId]},
    makeNavigateEffect({
      name: RETAILER_PRODUCT_MODAL_SCREEN,
      params: {flags: {storeId, products: [product, ...others]}},
    }),
  );
};
