/*
 * Drives the selection: `init` builds the first state and asks for the first page, and from then
 * on the handlers in `update` turn messages into a new state and effects. Requests normally start
 * in `fetchPage`, and their answers come back to `receiveProducts`, which accepts only the one
 * whose key is pending. The header, badges and filters load alongside and may report in any order.
 * The helpers for badges, facets and view tracking therefore check what is already there, and are
 * called from each handler that may bring the missing piece. `onDispose` cancels the last request
 * and ends the two child modules.
 */
import type {Effects, Env, Update} from '@lmco/core-runtime';
import {
  asModuleId,
  makeDispatchEffect,
  makeDisposeEffect,
  makeUpdate,
  makeWhileAliveEffect,
  next,
  none,
  pair,
} from '@lmco/core-runtime';
import {isEqual} from '@lmco/core-utils';
import {toPlacedOrder} from '@lmco/fmodule-ads';
import {EMultiRetailSearchScreens} from '@lmco/fmodule-multi-search';
import {filtersPublicApi, MODAL_PRODUCTS_LIST_SORT, productsFilters} from '@lmco/fmodule-products-filters';
import {publicAdditionalOrderApi} from '@lmco/smodule-additional-order';
import {publicAdultApi} from '@lmco/smodule-adult';
import type {ProductActionSource} from '@lmco/smodule-analytics';
import {EProductSourceType, publicAnalyticsApi} from '@lmco/smodule-analytics';
import {badges, groupByRetailer, publicApi as publicBadgesApi} from '@lmco/smodule-badges';
import {
  getChosenStoreFromEnv,
  getChosenStoreIdFromEnv,
  getLastShipAddressFromEnv,
  publicChosenStoreApi,
} from '@lmco/smodule-chosen-store';
import {publicApi as publicOrderApi} from '@lmco/smodule-current-order';
import {publicFavoritesApi} from '@lmco/smodule-favorites';
import {FeatureFlags, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import {extraOf, makeCancelHttpEffect, readAnswer} from '@lmco/smodule-http';
import {EScreens, handleGoBack, makeNavigateEffect} from '@lmco/smodule-navigation';
import {publicCustomInputApi} from '@lmco/smodule-product-custom-input';
import {INITIAL_SORT_KEY} from '@lmco/smodule-product-facets';
import type {FeedProduct, ProductListFetchParams} from '@lmco/smodule-product-list-paginator';
import {
  adultUpdate,
  badgesUpdate,
  cartUpdate,
  favoritesUpdate,
  getProductsData,
  shipmentChangeUpdater,
} from '@lmco/smodule-product-list-paginator';
import {makeWatchCartItemsEffect, publicProductOperationApi} from '@lmco/smodule-product-operations';
import {reportImageFailure} from '@lmco/utils-images';
import {isFetchingMore, isLoading, isRefreshing, PaginationType} from '@lmco/utils-paginator';
import {notifySubs} from '@lmco/utils-views';
import {analyticUpdate} from './analytics';
import {productSelectionHeaderInit, productSelectionHeaderUpdate} from './header/update';
import type {ProductSelectionFlags} from './ids';
import type {HeaderMsg, Msg} from './messages';
import {adsProductSelectionMsgs as msgs} from './messages';
import {makeProductListPaginator} from './paginator';
import {getSourceAnalytics} from './source';
import type {ProductSelectionState as State} from './state';

type SelectionEnv = Env<ProductSelectionFlags>;

/**
 * A store given at opening wins over the chosen one. `??` lets a store of 0 through, so 0 doesn't
 * fall back to the chosen store, and `withLocation` then treats it as having no store.
 */
const getDefaultStoreId = (env: SelectionEnv): number | undefined =>
  env.flags.storeId ?? getChosenStoreIdFromEnv(env) ?? undefined;

const getRetailerId = (state: State, env: SelectionEnv): string => {
  // The default is used only if the flags have no retailer.
  const {retailerId = getChosenStoreFromEnv(env)?.retailerId} = env.flags;
  // The first loaded product knows its retailer best, so it comes before the flags and the chosen
  // store. Before anything has loaded the result may be an empty string.
  return String(getProductsData(state)?.productsData[0]?.retailerId ?? retailerId ?? '');
};

/**
 * The key exists only while a request is running, hence the `in` check. With nothing pending the
 * result is undefined, which no keyed answer can match.
 */
const getPendingRequestKey = ({products}: State): string | undefined =>
  products.data && 'requestId' in products.data ? products.data.requestId : undefined;

/**
 * Has to be used whenever a request has started: it clears the failure of the previous attempt and
 * records the new key.
 */
const setPendingPage = (state: State, products: State['products']): State => {
  const newState = {...state, products, isNextPageFailed: false};
  // The old key stays if the paginator reports none, so `requestKey` is always a string that
  // `onDispose` can pass on.
  return {...newState, requestKey: getPendingRequestKey(newState) ?? state.requestKey};
};

/** Without a store, the selection shows products of the stores around the address. */
const withLocation = (state: State, env: SelectionEnv): State => {
  // Read anew at each call, so a restart or refresh picks up an address that has changed since the
  // last one.
  const address = getLastShipAddressFromEnv(env);
  return state.fetchParams.storeId || !address
    ? state
    : {...state, fetchParams: {...state.fetchParams, lat: address.lat, lon: address.lon}};
};

/** Requests a page. Responses to earlier requests are ignored from now on. */
const fetchPage = (
  before: State,
  env: SelectionEnv,
  how: 'restart' | 'refresh' | 'renew' | 'loadMore',
): Update<State> => {
  // Further pages keep the coordinates of the first page. With a new address in the middle, the
  // offset would point into a different list.
  const state = how === 'loadMore' ? before : withLocation(before, env);
  const [products, effects] = makeProductListPaginator(env, state)[how](state.products);
  // The same `products` object means the paginator had nothing to start, so no key is recorded and
  // `isNextPageFailed` stays as it was.
  return products === state.products ? next(state) : pair(setPendingPage(state, products), effects);
};

/** Refreshes the products and the header. */
const refresh =
  (how: 'refresh' | 'renew') =>
  (state: State, _: undefined, env: SelectionEnv): Update<State> => {
    // The header handler must get `refreshed`, not `state`, or the pending request would be lost
    // from the result. The effects of both are joined.
    const [refreshed, effects] = fetchPage(state, env, how);
    const [newState, more] = makeHeaderHandler(msgs.metadataRefresh)(refreshed, undefined, env);
    return pair(newState, [effects, more]);
  };

/** Loads the list again with other parameters, and passes these to the subscribers. */
const restart = (state: State, env: SelectionEnv, terms: ProductListFetchParams = {}): Update<State> => {
  // Only the given terms change: `{sort: 'price_asc'}` keeps the selection and the store. A term
  // given as undefined does overwrite, which is how `updateChosenStore` can remove the store.
  const newState = {...state, fetchParams: {...state.fetchParams, ...terms}};
  const [restarted, effects] = fetchPage(newState, env, 'restart');
  // Subscribers are told right away, so they see the new parameters while the page is still
  // loading.
  return pair(restarted, [effects, notifySubs(restarted)]);
};

/**
 * Builds the state and collects the effects that connect this module to the others. The first page
 * is requested here, without waiting for the view to appear.
 */
export const init = (env: SelectionEnv): Update<State> => {
  // The second element holds effects that must be returned with the others below, or they would
  // never run.
  const [{bmpl, olva, three}, trackFlags] = publicFeatureFlagsApi.getMultipleFeatureStates({
    bmpl: FeatureFlags.LOYALTY_INTERFACE_BMPL_DISCOUNT,
    olva: FeatureFlags.DISABLE_ALL_OLVA,
    three: FeatureFlags.ADS_THREE_GOODS_COLLECTION,
  });
  const [headerState, headerEffects] = productSelectionHeaderInit(env);
  const fetchParams = {
    productSelectionId: env.flags.productSelectionId,
    storeId: getDefaultStoreId(env),
    sort: INITIAL_SORT_KEY,
  };
  // `fetchPage` gets a complete state as its start. The `requestKey` given here only serves until
  // the paginator reports the key of a pending request. The two instance ids stay empty until the
  // spawn messages arrive, and an empty id means "not ready" to the code below.
  const [state, request] = fetchPage(
    {
      products: {type: PaginationType.EMPTY},
      subscribers: [],
      fetchParams,
      sort: [],
      headerState,
      viewableItemsKeys: {},
      isOnScreen: false,
      requestKey: `${env.id}/0`,
      isNextPageFailed: false,
      instanceIdBadgesModule: '',
      instanceIdFiltersModule: '',
      isBmplDiscountEnabled: bmpl.enabled,
      isDisableAllOV: olva.enabled,
      isAdsThreeGoodsCollection: three.enabled,
    },
    env,
    'restart',
  );
  // Both child modules answer with a message that carries their instance id. The adult and store
  // subscriptions are paired with their removal, which is why `onDispose` doesn't mention them.
  return pair(state, [
    request,
    headerEffects,
    trackFlags,
    badges.start({flags: {productSku: []}, resultMsg: msgs.spawnBadgesModule.type}),
    productsFilters.start({
      flags: {productsListInstanceId: env.id, fetchParams},
      resultMsg: msgs.spawnFilterModule.type,
    }),
    makeWatchCartItemsEffect({resultMsg: msgs.cartItemsUpdated.type}),
    publicOrderApi.subscribeReceiveDeleteShipment(env.id, msgs.shipmentUpdate.type),
    publicFavoritesApi.addSubscriptions({targetModuleId: env.id, resultMsg: msgs.favoritesUpdate.type}),
    makeWhileAliveEffect(
      publicAdultApi.addSubscriber(msgs.adultUpdate.type, env.id),
      publicAdultApi.removeSubscriber(env.id),
    ),
    makeWhileAliveEffect(
      publicChosenStoreApi.subscribeToChosenStoreId({
        moduleId: env.id,
        resultMsg: msgs.updateChosenStore.type,
      }),
      publicChosenStoreApi.unsubscribeFromChosenStoreId(env.id),
    ),
  ]);
};

/**
 * `requestKey` is the last key even if that request has finished. A child module that never
 * reported has an empty id, and there is nothing to dispose of for it.
 */
export const onDispose = (state: State): Effects => [
  makeCancelHttpEffect(state.requestKey),
  [state.instanceIdBadgesModule, state.instanceIdFiltersModule].map(instanceModuleId =>
    instanceModuleId ? makeDisposeEffect({instanceModuleId}) : none(),
  ),
];

/** Passes the facets of the response to the filters module. */
const sendFacetsToFilters = (state: State): Effects => {
  // Called both when a page arrives and when the filters module is ready. Whichever comes second
  // finds both the pages and the id, and sends the facets.
  const pages = getProductsData(state);
  return pages && state.instanceIdFiltersModule
    ? filtersPublicApi.setInitialFilters(pages.normalizeFacets, state.instanceIdFiltersModule)
    : none();
};

/**
 * With a store, one request covers all the products. Without one, they may belong to several
 * retailers and are grouped first.
 */
const fetchBadges = (state: State, env: SelectionEnv, products: readonly FeedProduct[]): Effects => {
  const {instanceIdBadgesModule, fetchParams} = state;
  // If the badges module isn't ready, nothing is lost: `spawnBadgesModule` asks later for
  // everything loaded until then.
  if (!instanceIdBadgesModule || products.length === 0) return none();
  return fetchParams.storeId
    ? publicBadgesApi.fetchMonoBadges(instanceIdBadgesModule, {
        storeId: fetchParams.storeId,
        retailerId: getRetailerId(state, env),
        productSku: products.map(({sku}) => sku),
      })
    : publicBadgesApi.fetchBadgesMulti(instanceIdBadgesModule, groupByRetailer(products));
};

/** Takes the sort options, and which one is chosen, from the last page. */
const sortUpdater = (state: State): State => {
  // Without loaded data the previous options stay. Equal options keep the same state object, so an
  // unchanged sort causes no change in the state.
  const sort = getProductsData(state)?.sort;
  return sort && !isEqual(sort, state.sort) ? {...state, sort} : state;
};

/**
 * Tracks the view of the selection once, when there are products and it is known whether there is a promo
 * code.
 */
const trackViewedOnce = ([state, effects]: Update<State>, env: SelectionEnv): Update<State> => {
  // Only missing data holds the event back here; an empty array doesn't.
  const products = getProductsData(state)?.productsData;
  // An `ERROR` header counts as known, so a failed header doesn't block the event. The effects
  // passed in are returned in either case.
  if (state.isOnScreen || !products || state.headerState.type === 'LOADING') return pair(state, effects);
  const viewed = publicAnalyticsApi.trackEvent({
    eventName: 'Ads Collection Viewed',
    eventData: {
      ...getSourceAnalytics(env.flags),
      productIds: products.map(({sku}) => sku),
      hasCoupon: Boolean(state.headerState.data.metadata?.promocode),
    },
  });
  // The flag and the event go together. A restart copies the flag along with the state, so
  // changing the sort order doesn't count as another view.
  return pair({...state, isOnScreen: true}, [effects, viewed]);
};

const ANALYTICS_SOURCE = 'ads_product_selection';

/**
 * Where a product was pressed. `position` counts from 1, while the `index` passed next to it
 * counts from 0: the third product has index 2 and position 3.
 */
type ProductAnalytics = {
  readonly source: string;
  readonly sourceType: string;
  readonly sourceIdentifier: string;
  readonly storeId: number | undefined;
  readonly position: number;
};

/**
 * Makes a handler out of a function that only needs to return effects. The handler finds the
 * product by its id among the loaded ones, works out its place and leaves the state as it is.
 */
const makeProductHandler =
  (
    makeEffects: (
      product: FeedProduct,
      place: ProductAnalytics,
      index: number,
      flags: ProductSelectionFlags,
    ) => Effects,
  ) =>
  (
    state: State,
    {productId}: {readonly productId?: string | undefined},
    {flags}: SelectionEnv,
  ): Update<State> => {
    const products = getProductsData(state)?.productsData ?? [];
    // An unknown or missing id gives -1, `products[-1]` is undefined, and the check below then
    // ends the handler without effects. This covers a press on a product that a reload has just
    // removed.
    const index = products.findIndex(({id}) => id === productId);
    const product = products[index];
    if (!product) return next(state);
    const place: ProductAnalytics = {
      source: ANALYTICS_SOURCE,
      sourceType: EProductSourceType.Listing,
      sourceIdentifier: flags.productSelectionId,
      storeId: state.fetchParams.storeId,
      position: index + 1,
    };
    return pair(state, makeEffects(product, place, index, flags));
  };

/**
 * Kept apart from `update` because `onCardPress` receives a whole product and has to pass on its
 * id.
 */
const openProduct = makeProductHandler(
  (product, {source, sourceIdentifier}, index, {additionalOrderParams}) =>
    publicProductOperationApi.navigateProducts({
      product,
      additionalOrderParams: toPlacedOrder(additionalOrderParams),
      analyticParams: {
        index,
        source: source as ProductActionSource,
        sourceIdentifier: {promoId: sourceIdentifier},
      },
    }),
);

/** Passes a message to the header's own `update`. */
const makeHeaderHandler =
  (msg: (data: never) => HeaderMsg) =>
  (state: State, data: unknown, env: SelectionEnv): Update<State> => {
    // `makeUpdate` hands over only the data of a message, so the message is built again for the
    // header's `update`. The `never` types let creators with different data share this function.
    const [headerState, effects] = productSelectionHeaderUpdate(msg(data as never), state.headerState, env);
    // Any header message may end its loading, so tracking is tried after each one. An unchanged
    // header keeps the same state object.
    return trackViewedOnce(
      pair(headerState === state.headerState ? state : {...state, headerState}, effects),
      env,
    );
  };

export const update = makeUpdate<State, Msg, SelectionEnv>({
  receiveProducts: (state, answer, env) => {
    const requestKey = extraOf(answer);
    // A restart or refresh replaces the pending key, so an answer to the earlier request ends
    // here. So does a second answer to a request that is already settled.
    if (requestKey !== getPendingRequestKey(state)) return next(state);
    const page = readAnswer(answer);
    // Must be read from the old state, since after `receive` the list is no longer fetching more.
    const isNext = isFetchingMore(state.products);
    const [products, nextRequest] = makeProductListPaginator(env, state).receive(state.products, page);
    // Handling an answer can itself start another request. Its key has to be recorded, or the
    // answer to it would be ignored, and the steps below wait for that answer.
    if (isRefreshing(products)) return pair(setPendingPage(state, products), nextRequest);
    // The customer may have changed the cart or the favourites while the pages loaded.
    const [current] = favoritesUpdate(cartUpdate({...state, products}, {})[0], env);
    // True only for a failed further page. A first page that fails is visible in `products` itself
    // and needs no flag.
    const received = sortUpdater({...current, isNextPageFailed: isNext && !page.ok});
    // Badges are fetched only for new products. With 3 products loaded and a page that brings 1,
    // `slice(3)` leaves that one. After a restart or refresh the count is 0, so the whole list is
    // taken.
    const previousCount = isNext ? (getProductsData(state)?.productsData.length ?? 0) : 0;
    const added = page.ok ? (getProductsData(received)?.productsData.slice(previousCount) ?? []) : [];
    // All three work with `received`, so badges, filters and subscribers see the list after the
    // cart, favourites and sort have been applied.
    const newEffects = [
      fetchBadges(received, env, added),
      sendFacetsToFilters(received),
      notifySubs(received),
    ];
    return trackViewedOnce(pair(received, newEffects), env);
  },
  // With no terms given, the same list is loaded again from its beginning.
  restart: (state, _, env) => restart(state, env),
  restartProductListAndSetFetchParams: (state, terms, env) => restart(state, env, terms),
  refresh: refresh('refresh'),
  renew: refresh('renew'),
  loadMore: (state, _, env) => fetchPage(state, env, 'loadMore'),
  // The offset of one sort order means nothing in another, so the list starts over instead of
  // continuing.
  onSortChange: (state, {sortValue}, env) => restart(state, env, {sort: sortValue}),
  spawnFilterModule: (state, answer) => {
    // Without the filters module the selection still works: the id stays empty and no facets are
    // sent.
    if (!answer.ok) return next(state);
    const filtered = {...state, instanceIdFiltersModule: answer.instanceId};
    // The first page may have come before the module was ready; its facets are sent now.
    return pair(filtered, sendFacetsToFilters(filtered));
  },
  addSubscriber: (state, {moduleId, msgResult}) => {
    // Subscribers aren't checked for duplicates, so a module that subscribes twice is listed
    // twice.
    const withSubscriber = {...state, subscribers: [...state.subscribers, {moduleId, msg: msgResult}]};
    // The new subscriber gets the current state at once and needn't wait for the next page.
    return pair(
      withSubscriber,
      makeDispatchEffect({type: msgResult, data: withSubscriber}, asModuleId(moduleId)),
    );
  },
  // If the selection was opened for a certain store, it keeps that store.
  updateChosenStore: (state, _, env) => {
    // With a store in the flags the result never changes, so nothing is reloaded. Otherwise a
    // change from store 5 to 7 restarts the list with 7, and a repeated 5 does nothing.
    const storeId = getDefaultStoreId(env);
    return storeId === state.fetchParams.storeId ? next(state) : restart(state, env, {storeId});
  },

  recieveMetadata: makeHeaderHandler(msgs.recieveMetadata),
  metadataRefresh: makeHeaderHandler(msgs.metadataRefresh),
  promotionPressed: makeHeaderHandler(msgs.promotionPressed),
  checkIsPromocodeAppied: makeHeaderHandler(msgs.checkIsPromocodeAppied),
  agreementLinkPressed: makeHeaderHandler(msgs.agreementLinkPressed),
  adsMarkerPress: makeHeaderHandler(msgs.adsMarkerPress),

  cartItemsUpdated: (state, change) => cartUpdate(state, change),
  shipmentUpdate: (state, change, env) => shipmentChangeUpdater(state, env, change),
  favoritesUpdate: (state, _, env) => favoritesUpdate(state, env),
  adultUpdate: (state, _, env) => adultUpdate(state, env),
  // Subscribes to the badges and then asks for those of the products loaded so far. If no page has
  // arrived, the list is empty and `receiveProducts` asks later.
  spawnBadgesModule: (state, answer, env) => {
    if (!answer.ok) return next(state);
    const withBadgesModule = {...state, instanceIdBadgesModule: answer.instanceId};
    return pair(withBadgesModule, [
      publicBadgesApi.subscribe(env.id, msgs.updateBadgesState.type, answer.instanceId),
      fetchBadges(withBadgesModule, env, getProductsData(state)?.productsData ?? []),
    ]);
  },
  updateBadgesState: (state, {state: badgesState}) => badgesUpdate(state, badgesState.data.productBadges),

  goBack: handleGoBack,
  onPlusPress: makeProductHandler((product, place, _, flags) => {
    // If the customer came from an order, the product is added to that order.
    const order = toPlacedOrder(flags.additionalOrderParams);
    // The two ways exclude each other: with an order, the cart isn't touched. Only the cart
    // operation also receives the data of the ad.
    return order
      ? publicAdditionalOrderApi.addProduct({product, order, analyticsParams: place})
      : publicProductOperationApi.addCollected(product, place, getSourceAnalytics(flags));
  }),
  onMinusPress: makeProductHandler((product, place) => publicProductOperationApi.removePacks(product, place)),
  // Looks the product up again by its id, so the version in the state is opened, with its current
  // index. A product no longer in the list opens nothing.
  onCardPress: (state, {product}, env) => openProduct(state, {productId: product.id}, env),
  toggleFavorites: makeProductHandler((product, place) => publicFavoritesApi.toggleFavorites(product, place)),
  onOpenCustomInput: makeProductHandler((product, {source, sourceIdentifier, storeId}) =>
    publicCustomInputApi.spawn({
      product,
      showProductInfo: false,
      analyticParams: {
        source,
        sourceIdentifier: {promoId: sourceIdentifier},
        storeId,
        isFromProductQuantityBlock: true,
      },
    }),
  ),
  onViewableItemUpdate: (state, seen, env) => analyticUpdate(state, seen, env),
  // Reports a failed image without changing the state.
  monitorError: state => {
    reportImageFailure();
    return next(state);
  },

  navigateToSearch: (state, _, env) => {
    const {storeId, productSelectionId} = state.fetchParams;
    // Without a store, the search covers several retailers and needs the address instead. A store
    // of 0 counts as none here too.
    if (!storeId) {
      const shipAddress = getLastShipAddressFromEnv(env);
      const name = EMultiRetailSearchScreens.MULTI_RETAIL_SEARCH;
      return pair(state, makeNavigateEffect({name, params: {shipAddress}}));
    }
    // The selection id is passed as `categoryId`, so a search can be traced to the selection it
    // started from.
    const sourceIdentifier = {categoryId: productSelectionId};
    return pair(
      state,
      makeNavigateEffect({
        name: EScreens.SEARCH_SCREEN,
        key: `${env.id}-search`,
        params: {storeId, analyticsParams: {source: 'search_regular', storeId, sourceIdentifier}},
      }),
    );
  },
  navigateToRetailer: (state, _, env) => {
    const {storeId} = state.fetchParams;
    const shippingAddress = getLastShipAddressFromEnv(env);
    // Selecting a store needs both its id and an address, and while the list loads the retailer of
    // its products isn't known yet. If one of these is missing, the press does nothing.
    if (isLoading(state.products) || !storeId || !shippingAddress) return next(state);
    return pair(state, [
      // No delivery method is passed, so that an order for pickup doesn't become a delivery.
      publicChosenStoreApi.selectStore({shippingAddress, storeId, needNavigateToDetails: true}),
      publicAnalyticsApi.trackEvent({
        eventName: 'Ads Collection Retailer Clicked',
        eventData: {...getSourceAnalytics(env.flags), retailerId: getRetailerId(state, env)},
      }),
    ]);
  },
  // The modal gets only the id of this list. The sort options stay in this module's state.
  sortPressed: (state, _, env) =>
    pair(
      state,
      makeNavigateEffect({
        name: MODAL_PRODUCTS_LIST_SORT,
        params: {flags: {productsListInstanceId: env.id}},
      }),
    ),
  // Covers a view reported after everything has loaded. If it comes earlier, nothing happens, and
  // the handlers that receive the products and the header try again.
  productSelectionViewed: (state, _, env) => trackViewedOnce(next(state), env),
});
