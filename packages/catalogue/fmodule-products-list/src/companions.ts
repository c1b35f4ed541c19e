import type {Effects, Env} from '@lmco/core-runtime';
import {makeDisposeEffect, none} from '@lmco/core-runtime';
import {productsFeedback} from '@lmco/fmodule-products-feedback';
import {filtersPublicApi, productsFilters} from '@lmco/fmodule-products-filters';
import {badges, groupByRetailer, publicApi as publicBadgesApi} from '@lmco/smodule-badges';
import type {FeedProduct} from '@lmco/smodule-product-list-paginator';
import {getProductsData} from '@lmco/smodule-product-list-paginator';
import type {ProductsListFlags} from './ids';
import {msgs} from './messages';
import type {ProductsListState as State} from './state';

// Modules that the list starts for itself. Their code loads separately, so they may start before or after the
// first page.

type ListEnv = Env<ProductsListFlags>;

export const startCompanions = ({id, flags: {fetchParams, disableSpellcheck}}: ListEnv): Effects => [
  badges.start({flags: {productSku: []}, resultMsg: msgs.badgesSpawned.type}),
  productsFilters.start({
    flags: {productsListInstanceId: id, fetchParams, disableSpellcheck},
    resultMsg: msgs.filtersSpawned.type,
  }),
];

/** Requests badges for the list's store, or for each retailer if the list has products of several stores. */
const fetchBadges = (
  {instanceIdBadgesModule, fetchParams: {storeId}}: State,
  {flags}: ListEnv,
  products: readonly FeedProduct[],
): Effects => {
  const [first] = products;
  if (!instanceIdBadgesModule || !first) return none();
  return storeId
    ? publicBadgesApi.fetchMonoBadges(instanceIdBadgesModule, {
        storeId,
        retailerId: String(flags.retailerId ?? first.retailerId ?? ''),
        productSku: products.map(({sku}) => sku),
      })
    : publicBadgesApi.fetchBadgesMulti(instanceIdBadgesModule, groupByRetailer(products));
};

/** Passes the facets of the response to the filters module. */
export const sendFacetsToFilters = (state: State): Effects => {
  const pages = getProductsData(state);
  return pages && state.instanceIdFiltersModule
    ? filtersPublicApi.setInitialFilters(pages.normalizeFacets, state.instanceIdFiltersModule)
    : none();
};

/** Requests the badges of a new page's products, and passes its facets to the filters module. */
export const getReceiveEntitiesEffects = (state: State, env: ListEnv, previousCount = 0): Effects => {
  const pages = getProductsData(state);
  return pages
    ? [fetchBadges(state, env, pages.productsData.slice(previousCount)), sendFacetsToFilters(state)]
    : none();
};

/** Starts the carousel of products to rate, which is a separate module. A list has at most one. */
export const startFeedbackCarousel = (state: State, {id}: ListEnv): Effects => {
  const carousel = getProductsData(state)?.entities.find(({type}) => type === 'productFeedbackCarousel');
  if (carousel?.type !== 'productFeedbackCarousel' || state.instanceIdFeedbackCarousel) return none();
  const allRated = {moduleId: id, resultMsg: msgs.feedbackCarouselEmptied.type};
  return productsFeedback.start({
    flags: {items: carousel.items, allRated},
    resultMsg: msgs.feedbackCarouselSpawned.type,
  });
};

export const subscribeToBadges = (state: State, env: ListEnv): Effects => [
  publicBadgesApi.subscribe(env.id, msgs.badgesUpdate.type, state.instanceIdBadgesModule),
  fetchBadges(state, env, getProductsData(state)?.productsData ?? []),
];

export const disposeCompanions = (state: State): Effects =>
  [
    state.instanceIdBadgesModule,
    state.instanceIdFiltersModule,
    state.instanceIdADSShelfCarouselModule,
    ...state.spawnedAdsBanners.map(({instanceId}) => instanceId),
    state.instanceIdComplementaryRecs,
    state.instanceIdFeedbackCarousel,
  ].map(instanceModuleId => (instanceModuleId ? makeDisposeEffect({instanceModuleId}) : none()));
