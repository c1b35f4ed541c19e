import type {Env} from '@lmco/core-runtime';
import {EProductSource, ESwitcherValue} from '@lmco/smodule-analytics';
import type {FeedProduct} from '@lmco/smodule-product-list-paginator';
import {getPromoProductAnalyticsParams, indexedProductAnalyticsMapper} from '@lmco/smodule-products';
import {isEmpty} from '@lmco/utils-paginator';
import type {MultiRetailSearchParams} from './ids';
import type {FoundStore, StateType, StoresPaginator} from './state';
import {
  getFoundPages,
  getFoundStores,
  getSelectedVerticalFilter,
  getVerticalFilters,
  isSwitcherShown,
} from './state';

type SearchEnv = Pick<Env<MultiRetailSearchParams>, 'flags'>;

export const MultiRetailVerticalFilter = {ALL: 'all', GROCERY: 'grocery', RTE: 'rte'} as const;

export const LABEL_TO_VERTICAL_MAP: Readonly<Record<'grocery' | 'rte', readonly string[]>> = {
  grocery: [MultiRetailVerticalFilter.GROCERY],
  rte: [MultiRetailVerticalFilter.RTE],
};

export const EAppliedFeatures = {GPT: 'gpt', SPELLCHECK: 'spellcheck'} as const;

/** Returns the selected option of the switcher for analytics, or `undefined` if there is no switcher. */
export const filterLabelToAnalyticLabel = (state: StateType): ESwitcherValue | undefined => {
  if (state.data.verticalFiltersState.type !== 'Ready' || getVerticalFilters(state).length < 2)
    return undefined;
  const chosen = getSelectedVerticalFilter(state);
  if (!chosen || chosen.storeLabels[0] === ESwitcherValue.All) return ESwitcherValue.All;
  if (LABEL_TO_VERTICAL_MAP.grocery.includes(chosen.code)) return ESwitcherValue.Shops;
  return LABEL_TO_VERTICAL_MAP.rte.includes(chosen.code) ? ESwitcherValue.Restaurants : undefined;
};

/** Whether the customer has typed the name of the store that they came from. */
export const getIsRestaurantNameSearch = ({flags}: SearchEnv, state: StateType): boolean =>
  getFoundStores(state).some(
    ({serverId, meta}) => serverId === flags.storeId && Boolean(meta.foundByRetailerName),
  );

export const getIsGeneratedByQuoRix = (storesPaginator: StoresPaginator): boolean =>
  getFoundPages({type: 'Init', data: {storesPaginator}} as StateType)?.meta.appliedFeatures.some(
    ({name}) => name === EAppliedFeatures.GPT,
  ) ?? false;

export const getIsSearchRte = ({flags}: SearchEnv, state: StateType): boolean =>
  flags.vertical === 'restaurant' || filterLabelToAnalyticLabel(state) === ESwitcherValue.Restaurants;

const getCommonParams = (env: SearchEnv, state: StateType) => {
  const meta = getFoundPages(state)?.meta;
  return {
    isRestaurantNameSearch: getIsRestaurantNameSearch(env, state),
    isSwitcherShown: isSwitcherShown(state),
    switcherValue: filterLabelToAnalyticLabel(state),
    isSuggestedQuery: state.data.appliedSuggest !== undefined,
    searchQueryOrig: state.data.currentQuery,
    isEmpty: isEmpty(state.data.storesPaginator),
    isVoiceEnter: false,
    queryClassifier: meta?.queryClassifier ?? undefined,
    searchSessionUuid: meta?.searchSessionUuid ?? undefined,
    searchRequestUuid: meta?.searchRequestUuid ?? undefined,
  };
};

export const getSearchShelvesLoadedAnalyticsParams = (env: SearchEnv, state: StateType) => ({
  ...getCommonParams(env, state),
  storeIds: getFoundStores(state).map(({serverId}) => serverId),
});

export const getSearchResultsAnalyticsParams = (env: SearchEnv, state: StateType) => ({
  ...getCommonParams(env, state),
  categoryFilter: getSelectedVerticalFilter(state)?.name ?? MultiRetailVerticalFilter.ALL,
  isQuorixUsed: getIsGeneratedByQuoRix(state.data.storesPaginator),
  page: 1,
  categorySuggestions: [],
  sourceIdentifier: {query: state.data.currentQuery},
  isSearchRte: getIsSearchRte(env, state),
});

export const getSearchResultsViewedAnalytics = (
  env: SearchEnv,
  state: StateType,
  store: FoundStore,
  positionRetailer: number,
) => ({
  ...getSearchResultsAnalyticsParams(env, state),
  isMultiretailPromoCategory: false,
  storeId: store.serverId,
  productSkus: store.products.map(({sku}) => sku),
  isFromShelf: true,
  source: EProductSource.SearchMultiretail,
  filters: [],
  positionRetailer,
  deliveryMethod: getDeliveryMethod(env),
  correctionQuery: store.meta.withSpellcheck ? 'corrected' : 'original',
});

export const getDeliveryMethod = ({flags}: SearchEnv): 'pickup' | 'by_courier' =>
  flags.shippingMethod === 'pickup' ? 'pickup' : 'by_courier';

export const getShopSelectedAnalytics = (
  store: FoundStore,
  position: number,
  deliveryMethod: string,
  searchMultiretailJob: string | undefined,
) => {
  const next = store.nextDelivery?.id ? store.nextDelivery : undefined;
  return {
    deliveryWindowEstimateType: store.estimateSource ?? undefined,
    closestDeliveryTimeDisplayed: store.estimateMinutesMin || next?.estimateMinutesMin || 0,
    closestDeliveryTimeRightBound: store.estimateMinutesMax || next?.estimateMinutesMax || 0,
    minAov: store.orderValue,
    retailerVertical: store.vertical,
    selectedStore: store.serverId,
    source: EProductSource.SearchMultiretail,
    position,
    deliveryMethod,
    searchMultiretailJob,
    isFromMultiretailShelf: true,
  };
};

/** Returns the query for analytics. An empty one is sent as a JSON object. */
const toAnalyticsQuery = (query: string): string => query || JSON.stringify({empty: ''});

/** Returns the parameters of "Product Rendered" for a product of a shelf. `index` is from 0. */
export const getProductRenderedAnalyticsParams = (
  {flags}: SearchEnv,
  {data}: StateType,
  storeId: number,
  product: FeedProduct,
  index: number,
) => ({
  ...indexedProductAnalyticsMapper(product, index),
  ...(product.adsMeta
    ? getPromoProductAnalyticsParams({
        adsMeta: product.adsMeta,
        placement: EProductSource.SearchMultiretail,
        vertical: flags.vertical,
      })
    : {}),
  source: EProductSource.SearchMultiretail,
  storeId,
  sourceIdentifier: toAnalyticsQuery(data.currentQuery),
  isFromSeeAllPage: false,
  ageConfirmed: data.isAgeConfirmed,
  hasOlvaPrimeBadge: Boolean(data.productBadges[product.sku]?.bottomRight?.[0]),
});
