import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeDisposeEffect, makeUpdate, next, none, pair} from '@lmco/core-runtime';
import {makeRunAfterInteractionsWithTimeoutEffect} from '@lmco/effects-animation';
import type {AdsLoaded} from '@lmco/fmodule-ads';
import {publicAdsModuleApi} from '@lmco/fmodule-ads';
import {publicStoreConditionsApi} from '@lmco/fmodule-store-conditions';
import {getIsAgeConfirmed, publicAdultApi} from '@lmco/smodule-adult';
import {EProductSourceType, ProductActionSource, publicAnalyticsApi} from '@lmco/smodule-analytics';
import {badges, getBadgeAnalytics, publicApi as publicBadgesApi} from '@lmco/smodule-badges';
import {publicFavoritesApi} from '@lmco/smodule-favorites';
import {makeGoBackEffect, makeNavigateEffect} from '@lmco/smodule-navigation';
import {selectIsOlvaPrimeSubscriptionActiveFromEnv} from '@lmco/smodule-olva-prime-info';
import {publicCustomInputApi} from '@lmco/smodule-product-custom-input';
import {publicProductOperationApi} from '@lmco/smodule-product-operations';
import type {Product} from '@lmco/smodule-products';
import {makeProductAnalyticParams} from '@lmco/smodule-products';
import {productOf, putBadges} from './cards';
import {measureDepartmentTitles} from './effects';
import type {Flags} from './ids';
import {HOME_FLAT_TAXONS_MODAL} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import {fitHeaders, makeRows} from './rows';
import type {ShownAds, State} from './state';

type FlatEnv = Env<Flags>;

const startTerms = ({serverId: storeId}: State['store']): Effects =>
  publicStoreConditionsApi.spawn({storeId, source: 'main_page'}, msgs.dcsModuleSpawned.type);

const startAds = ({store}: State, {id}: FlatEnv): Effects => [
  publicAdsModuleApi.spawnModule(
    {
      placement: 'BANNERS_RETAILER_MAIN',
      storeId: store.serverId,
      invoker: {moduleId: id, resultMsg: msgs.adsLoaded.type},
    },
    msgs.adsSpawned.type,
    undefined,
  ),
  publicAdsModuleApi.spawnModule(
    {
      placement: 'SHELF_RETAILER_MAIN',
      storeId: store.serverId,
      invoker: {moduleId: id, resultMsg: msgs.shelfLoaded.type},
    },
    msgs.shelfSpawned.type,
    undefined,
  ),
];

const startBadges = (): Effects =>
  badges.start({flags: {productSku: []}, resultMsg: msgs.badgesModuleSpawned.type});

const requestBadges = ({store, departments}: State, instanceId: string): Effects =>
  publicBadgesApi.fetchMonoBadges(instanceId, {
    productSku: departments.flatMap(({products = []}) => products.map(({sku}) => sku)),
    storeId: store.serverId,
    retailerId: String(store.retailer.serverId),
  });

const end = (instanceModuleId: string | undefined): Effects =>
  instanceModuleId ? makeDisposeEffect({instanceModuleId}) : none();

const makeLayout = ({store, departments}: Flags) => {
  const filled = departments.filter(({products}) => products?.length);
  const taxons = filled.map(({id, name}) => ({id, name}));
  return {store, departments, taxons, listData: makeRows(filled)};
};

const measureTitles = ({taxons}: Pick<State, 'taxons'>): Effects =>
  measureDepartmentTitles({titles: taxons.map(({name}) => name), resultMsg: msgs.titlesMeasured.type});

export const init = (env: FlatEnv): Update<State> => {
  const shown = makeLayout(env.flags);
  return pair(
    {
      ...shown,
      seen: {},
      activeTaxonId: shown.taxons[0]?.id,
      isAgeConfirmed: getIsAgeConfirmed(env),
    },
    [
      publicAdultApi.addSubscriber(msgs.adultUpdated.type, env.id),
      makeRunAfterInteractionsWithTimeoutEffect({resultMsg: msgs.goodsDrawn.type}),
    ],
  );
};

export const onDispose = (
  {badgesModuleInstanceId, dcsInstanceId, adsInstanceId, shelfInstanceId}: State,
  env: FlatEnv,
): Effects => [
  end(adsInstanceId),
  end(shelfInstanceId),
  publicAdultApi.removeSubscriber(env.id),
  end(badgesModuleInstanceId),
  end(dcsInstanceId),
];

const track = (eventName: string, {store}: State, data: Readonly<Record<string, unknown>>): Effects =>
  publicAnalyticsApi.trackEvent({
    eventName,
    eventData: {storeId: store.serverId, retailerId: store.retailer.serverId, ...data},
  });

/** Where the products are shown, for analytics. */
const PLACE = {source: ProductActionSource.flatCatalogue};

/** Index of the product among all products of the screen. */
const findPlace = ({listData}: State, {id}: Product): number =>
  listData
    .flatMap(row => (row.type === 'item' ? row.data.items : []))
    .findIndex(({dto}) => String(dto.id) === id);

/** Ignores ads that load after the customer has scrolled on, because they would push the products away. */
const readAds = (
  {activeTaxonId, taxons}: State,
  known: ShownAds | undefined,
  {isLoaded, instanceID, height}: AdsLoaded,
): ShownAds | undefined => {
  if (!known && activeTaxonId !== taxons[0]?.id) return undefined;
  return isLoaded ? {instanceID, height} : undefined;
};

export const update = makeUpdate<State, Msg, FlatEnv>({
  goodsDrawn: (state, _, env) =>
    pair(state, [startTerms(state.store), startBadges(), measureTitles(state), startAds(state, env)]),
  adultUpdated: (state, _, env) => next({...state, isAgeConfirmed: getIsAgeConfirmed(env)}),

  // The catalogue changes with prices and stock, and when another store of the retailer serves a new address.
  prepareScreenDataComplete: (state, {store, departments}, env) => {
    const terms = store.serverId === state.store.serverId ? none() : startTerms(store);
    if (departments === state.departments) return pair({...state, store}, terms);
    const {badgesModuleInstanceId: badgesId} = state;
    const laidOut = makeLayout({store, departments});
    // Cards keep their badges until the new ones arrive.
    const known = badges.read(env, badgesId ?? '')?.data.productBadges ?? {};
    const shown = {...state, ...laidOut, listData: putBadges(laidOut.listData, known)};
    return pair(shown, [terms, badgesId ? requestBadges(shown, badgesId) : none(), measureTitles(shown)]);
  },

  titlesMeasured: (state, lines) => {
    const listData = fitHeaders(state.listData, lines);
    return next(listData === state.listData ? state : {...state, listData});
  },

  cardPressed: (state, product) =>
    pair(
      state,
      publicProductOperationApi.navigateProducts({
        product,
        analyticParams: {index: findPlace(state, product), ...PLACE, sourceIdentifier: {}},
      }),
    ),
  addToCart: (state, product, env) => {
    const known = badges.read(env, state.badgesModuleInstanceId ?? '');
    const added = {...PLACE, ...getBadgeAnalytics(known, product.sku)};
    return pair(state, publicProductOperationApi.addOne(product, added, PLACE));
  },
  removeFromCart: (state, product) => pair(state, publicProductOperationApi.removePacks(product, PLACE)),
  openCustomInput: (state, product) =>
    pair(
      state,
      publicCustomInputApi.spawn({
        product,
        showProductInfo: false,
        analyticParams: {
          ...PLACE,
          sourceType: EProductSourceType.Listing,
          storeId: state.store.serverId,
          index: findPlace(state, product),
        },
      }),
    ),

  openTaxonsModal: (state, _, env) =>
    pair(state, makeNavigateEffect({name: HOME_FLAT_TAXONS_MODAL, params: {instanceID: env.id}})),

  taxonInModalPressed: (state, {index, id}) =>
    pair({...state, activeTaxonId: id, target: {index, count: (state.target?.count ?? 0) + 1}}, [
      makeGoBackEffect(),
      track('Category Viewed', state, {categoryId: id, sourceType: 'modal'}),
    ]),

  categoryViewed: (state, {id, sourceType}) =>
    pair({...state, activeTaxonId: id}, track('Category Viewed', state, {categoryId: id, sourceType})),

  adsSpawned: (state, answer) => next(answer.ok ? {...state, adsInstanceId: answer.instanceId} : state),
  adsLoaded: (state, loaded) => next({...state, ads: readAds(state, state.ads, loaded)}),
  shelfSpawned: (state, answer) => next(answer.ok ? {...state, shelfInstanceId: answer.instanceId} : state),
  shelfLoaded: (state, loaded) => next({...state, shelf: readAds(state, state.shelf, loaded)}),
  badgesModuleSpawned: (state, answer, env) =>
    answer.ok
      ? pair({...state, badgesModuleInstanceId: answer.instanceId}, [
          publicBadgesApi.subscribe(env.id, msgs.badgesLoaded.type, answer.instanceId),
          requestBadges(state, answer.instanceId),
        ])
      : next(state),
  badgesLoaded: (state, {state: {data}}) =>
    next({...state, listData: putBadges(state.listData, data.productBadges)}),
  dcsModuleSpawned: (state, answer) =>
    answer.ok ? pair({...state, dcsInstanceId: answer.instanceId}, end(state.dcsInstanceId)) : next(state),

  likeProduct: (state, product) =>
    pair(
      state,
      publicFavoritesApi.toggleFavorites(product, {
        source: ProductActionSource.flatCatalogue,
        sourceType: EProductSourceType.Listing,
      }),
    ),
  viewableItemsChanged: (state, rows, env) => {
    const fresh = rows
      .flatMap(({item}) => (item.type === 'item' ? item.data.items : []))
      .filter(({dto}) => !state.seen[dto.sku]);
    if (fresh.length === 0) return next(state);
    const seen = {...state.seen, ...Object.fromEntries(fresh.map(({dto}) => [dto.sku, true as const]))};
    return pair(
      {...state, seen},
      fresh.map(({dto}) => {
        const product = productOf(dto);
        return track('Product Rendered', state, {
          ...PLACE,
          ...makeProductAnalyticParams(product),
          isPrimeUser: selectIsOlvaPrimeSubscriptionActiveFromEnv(env),
          position: findPlace(state, product),
        });
      }),
    );
  },
});
