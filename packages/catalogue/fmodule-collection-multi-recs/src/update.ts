import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeUpdate, next, none, pair} from '@lmco/core-runtime';
import {makeGoodsSeenEffect} from '@lmco/fmodule-ads';
import {publicAdultApi} from '@lmco/smodule-adult';
import {EProductSourceType, ProductActionSource, publicAnalyticsApi} from '@lmco/smodule-analytics';
import {getChosenStoreIdFromEnv} from '@lmco/smodule-chosen-store';
import {publicFavoritesApi} from '@lmco/smodule-favorites';
import {FeatureFlags, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import {makeCancelHttpEffect, readAnswer} from '@lmco/smodule-http';
import {makeGoBackEffect} from '@lmco/smodule-navigation';
import {publicCustomInputApi} from '@lmco/smodule-product-custom-input';
import {cartUpdate, getProductsData} from '@lmco/smodule-product-list-paginator';
import {makeWatchCartItemsEffect, publicProductOperationApi} from '@lmco/smodule-product-operations';
import type {Product} from '@lmco/smodule-products';
import {indexedProductAnalyticsMapper} from '@lmco/smodule-products';
import {takeStoresFromShelves} from '@lmco/smodule-shelves';
import {reportImageFailure} from '@lmco/utils-images';
import {isFetchingMore, PaginationType} from '@lmco/utils-paginator';
import type {CollectionFlags} from './ids';
import {PRODUCTS_CHUNK_SIZE} from './ids';
import {adultUpdate, favoritesUpdate, onProducts} from './list-updates';
import type {Msg} from './messages';
import {msgs} from './messages';
import {makeProductListPaginator} from './paginator';
import type {State} from './state';

type CollectionEnv = Env<CollectionFlags>;

const makePaginator = (state: State, env: CollectionEnv) =>
  makeProductListPaginator(
    env,
    state.requestKey,
    {blockId: env.flags.blockId, storeId: state.storeId},
    state,
  );

/** Each store's goods are asked for under a key of their own: an answer for the store before counts no more. */
const move = (
  state: State,
  env: CollectionEnv,
  how: 'restart' | 'refresh' | 'renew' | 'loadMore',
): Update<State> => {
  const [products, effects] = makePaginator(state, env)[how](state.productsState.products);
  if (products === state.productsState.products) return next(state);
  return pair(
    {...state, productsState: {...state.productsState, products}, isNextPageFailed: false},
    effects,
  );
};

const showStore = (state: State, storeId: number, env: CollectionEnv): Update<State> => {
  const shown = {...state, storeId, requestKey: `${env.id}/${storeId}`, seenCount: 0};
  const [loading, effects] = move(shown, env, 'restart');
  return pair(loading, [
    state.requestKey && state.requestKey !== shown.requestKey
      ? makeCancelHttpEffect(state.requestKey)
      : none(),
    effects,
  ]);
};

export const init = (env: CollectionEnv): Update<State> => {
  const {blockId, name, storeId} = env.flags;
  const [{cart, bmpl, olva}, trackFlags] = publicFeatureFlagsApi.getMultipleFeatureStates({
    cart: FeatureFlags.IS_CART_SERVICE_ENABLED,
    bmpl: FeatureFlags.LOYALTY_INTERFACE_BMPL_DISCOUNT,
    olva: FeatureFlags.DISABLE_ALL_OLVA,
  });
  const stores = takeStoresFromShelves(env, blockId);
  const wanted = storeId ?? getChosenStoreIdFromEnv(env);
  const first = stores.find(store => store.storeId === wanted) ?? stores[0];
  const [state, effects] = showStore(
    {
      name,
      stores,
      storeId: 0,
      requestKey: '',
      seenCount: 0,
      productsState: {products: {type: PaginationType.EMPTY}, subscribers: []},
      isCartServiceEnabled: cart.enabled,
      isBmplDiscountEnabled: bmpl.enabled,
      isDisableAllOV: olva.enabled,
    },
    first?.storeId ?? wanted ?? 0,
    env,
  );
  return pair(state, [
    effects,
    trackFlags,
    makeWatchCartItemsEffect({resultMsg: msgs.cartItemsChanged.type}),
    publicFavoritesApi.addSubscriptions({targetModuleId: env.id, resultMsg: msgs.favoritesUpdate.type}),
    publicAdultApi.addSubscriber(msgs.adultUpdate.type, env.id),
  ]);
};

export const onDispose = ({requestKey}: State, env: CollectionEnv): Effects => [
  makeCancelHttpEffect(requestKey),
  publicAdultApi.removeSubscriber(env.id),
];

type Place = {
  readonly source: typeof ProductActionSource.CollectionShelf;
  readonly sourceType: string;
  readonly sourceIdentifier: string;
  readonly storeId: number;
  readonly position: number;
};

/** For what the customer does with a product of the collection. */
const withProduct =
  (act: (product: Product, place: Place, index: number) => Effects) =>
  (
    state: State,
    {productId}: {readonly productId?: string | undefined},
    env: CollectionEnv,
  ): Update<State> => {
    const products = getProductsData(state.productsState)?.productsData ?? [];
    const index = products.findIndex(({id}) => id === productId);
    const product = products[index];
    if (!product) return next(state);
    const place = {
      source: ProductActionSource.CollectionShelf,
      sourceType: EProductSourceType.Listing,
      sourceIdentifier: String(env.flags.blockId),
      storeId: state.storeId,
      position: index + 1,
    };
    return pair(state, act(product, place, index));
  };

const openProduct = withProduct((product, {source, sourceIdentifier}, index) =>
  publicProductOperationApi.navigateProducts({
    product,
    analyticParams: {index, source, sourceIdentifier: {blockId: sourceIdentifier}},
  }),
);

export const update = makeUpdate<State, Msg, CollectionEnv>({
  receiveEntities: (state, answer, env) => {
    const key = answer.ok ? answer.success.extra : answer.error.extra;
    if (key !== state.requestKey) return next(state);
    const {productsState} = state;
    const page = readAnswer(answer);
    const [products, further] = makePaginator(state, env).receive(productsState.products, page);
    const isNextPageFailed = isFetchingMore(productsState.products) && !page.ok;
    // Between the pages of a renewed list the customer may have bought or liked something.
    const [received] = cartUpdate({...productsState, products}, {});
    return pair(favoritesUpdate({...state, productsState: received, isNextPageFailed}, env)[0], further);
  },
  loadMore: (state, _, env) => move(state, env, 'loadMore'),
  refresh: (state, _, env) => move(state, env, 'refresh'),
  renew: (state, _, env) => move(state, env, 'renew'),
  goBack: state => pair(state, makeGoBackEffect()),
  onStoreChange: (state, {storeId}, env) =>
    storeId === state.storeId ? next(state) : showStore(state, storeId, env),

  onPlusPress: withProduct((product, place) => publicProductOperationApi.addOne(product, place, place)),
  onMinusPress: withProduct((product, place) => publicProductOperationApi.removePacks(product, place)),
  onCardPress: (state, {entity}, env) => openProduct(state, {productId: entity.id}, env),
  onOpenCustomInput: withProduct((product, place, index) =>
    publicCustomInputApi.spawn({product, showProductInfo: false, analyticParams: {...place, index}}),
  ),
  toggleFavorites: withProduct((product, place) => publicFavoritesApi.toggleFavorites(product, place)),
  onViewableItemChanged: (state, {rows}, env) => {
    const {seenCount, storeId} = state;
    const products = getProductsData(state.productsState)?.productsData ?? [];
    const count = Math.min(rows * PRODUCTS_CHUNK_SIZE, products.length);
    if (count <= seenCount) return next(state);
    return pair({...state, seenCount: count}, [
      products.slice(seenCount, count).map((product, place) =>
        publicAnalyticsApi.trackEvent({
          eventName: 'Product Rendered',
          eventData: {
            ...indexedProductAnalyticsMapper(product, seenCount + place),
            source: ProductActionSource.CollectionShelf,
            sourceType: EProductSourceType.Listing,
            storeId,
          },
        }),
      ),
      makeGoodsSeenEffect(products.slice(seenCount, count), env),
    ]);
  },
  monitorError: state => {
    reportImageFailure();
    return next(state);
  },

  cartItemsChanged: (state, news, env) => onProducts(products => cartUpdate(products, news))(state, env),
  favoritesUpdate: (state, _, env) => favoritesUpdate(state, env),
  adultUpdate: (state, _, env) => adultUpdate(state, env),
});
