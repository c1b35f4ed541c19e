import type {Env, Update} from '@lmco/core-runtime';
import {makeUpdate, next, pair} from '@lmco/core-runtime';
import {EProductSourceType, ProductActionSource} from '@lmco/smodule-analytics';
import type {BadgesUpdate} from '@lmco/smodule-badges';
import {makeGoBackEffect} from '@lmco/smodule-navigation';
import {publicCustomInputApi} from '@lmco/smodule-product-custom-input';
import type {FeedProduct, ProductsState} from '@lmco/smodule-product-list-paginator';
import {
  getProductsData,
  adultUpdate as markAdult,
  badgesUpdate as markBadges,
  cartUpdate as markCart,
  favoritesUpdate as markFavorites,
  shipmentChangeUpdater as markShipment,
} from '@lmco/smodule-product-list-paginator';
import type {CartItemsUpdate} from '@lmco/smodule-product-operations';
import {publicProductOperationApi} from '@lmco/smodule-product-operations';
import type {Msg} from './messages';
import type {State} from './state';

type ListEnv = Pick<Env, 'state'>;

/** In display order, which defines the position of each product. */
export const getProductsOrAdsData = ({productsState}: State): readonly FeedProduct[] =>
  getProductsData(productsState)?.productsData ?? [];

export const findProduct = (state: State, productId: string | undefined) => {
  const products = getProductsOrAdsData(state);
  const index = products.findIndex(({id}) => id === productId);
  return {product: products[index], index};
};

export type CommonMsg = Extract<Msg, {readonly type: 'goBack' | 'onCardPress'}>;

export const isCommonMsg = (message: Msg): message is CommonMsg =>
  message.type === 'goBack' || message.type === 'onCardPress';

/** Handles the messages that every product shelf handles in the same way. */
export const commonUpdater = makeUpdate<State, CommonMsg, void>({
  goBack: state => pair(state, makeGoBackEffect()),
  onCardPress: (state, {entity}) => {
    const {product, index} = findProduct(state, entity.id);
    if (!product) return next(state);
    const analyticParams = {
      index,
      source: ProductActionSource.CollectionShelf,
      sourceIdentifier: {empty: ''},
    };
    return pair(state, publicProductOperationApi.navigateProducts({product, analyticParams}));
  },
});

export type CustomInputMsg = Extract<Msg, {readonly type: 'onOpenCustomInput'}>;

export const isCustomInputMsg = (message: Msg): message is CustomInputMsg =>
  message.type === 'onOpenCustomInput';

/** Opens the quantity input of a product. */
export const customInputUpdater = (state: State, message: Msg): Update<State> => {
  if (!isCustomInputMsg(message)) return next(state);
  const {product, index} = findProduct(state, message.data.productId);
  if (!product) return next(state);
  const analyticParams = {
    index,
    source: ProductActionSource.CollectionShelf,
    sourceType: EProductSourceType.Listing,
    storeId: state.storeId,
    isFromProductQuantityBlock: true,
  };
  return pair(state, publicCustomInputApi.spawn({product, showProductInfo: false, analyticParams}));
};

// Updates of products that are already in the list.

const withProductsState = (state: State, [productsState, effects]: Update<ProductsState>): Update<State> =>
  pair(productsState === state.productsState ? state : {...state, productsState}, effects);

export const badgesUpdate = (state: State, {state: {data}}: BadgesUpdate): Update<State> =>
  withProductsState(state, markBadges(state.productsState, data.productBadges));

export const shipmentChangeUpdater = (
  state: State,
  env: ListEnv,
  change: Parameters<typeof markShipment>[2],
): Update<State> => withProductsState(state, markShipment(state.productsState, env, change));

export const cartUpdate = (state: State, change: CartItemsUpdate): Update<State> =>
  withProductsState(state, markCart(state.productsState, change));

export const favoritesUpdate = (state: State, env: ListEnv): Update<State> =>
  withProductsState(state, markFavorites(state.productsState, env));

export const adultUpdate = (state: State, env: ListEnv): Update<State> =>
  withProductsState(state, markAdult(state.productsState, env));
