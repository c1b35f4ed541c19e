import {withData} from '@lmco/core-runtime';
import type {ESortKey} from '@lmco/smodule-product-facets';
import type {FeedProduct} from '@lmco/smodule-product-list-paginator';
import type {ProductBadgeSet} from '@lmco/smodule-products';
import type {Store} from '@lmco/smodule-stores';
import type {PaginationState} from '@lmco/utils-paginator';
import {hasPages} from '@lmco/utils-paginator';
import type {MultiSearchMeta, VerticalFilter} from './server';

/** A store with its products for the query. */
export type FoundStore = Store & {
  readonly deliveryInfoText: string;
  readonly products: readonly FeedProduct[];
  readonly orderValue?: number | null | undefined;
  readonly meta: {
    readonly foundByRetailerName?: boolean | null | undefined;
    readonly withSpellcheck?: boolean | null | undefined;
    readonly totalCount?: number | null | undefined;
  };
};

export type FoundPages = {readonly stores: readonly FoundStore[]; readonly meta: MultiSearchMeta};
export type StoresPaginator = PaginationState<FoundPages>;

/** Kinds of stores that the customer can choose from. */
export type VerticalFiltersState =
  | {readonly type: 'Disabled' | 'Init'; readonly data?: undefined}
  /** The filters of the previous query stay visible. */
  | {readonly type: 'Loading'; readonly data: {readonly verticalFilters: readonly VerticalFilter[]}}
  | {
      readonly type: 'Ready';
      readonly data: {
        readonly verticalFilters: readonly VerticalFilter[];
        readonly chosenFilter: VerticalFilter | undefined;
      };
    };

export type AdsState = {
  readonly instanceID: string | null;
  readonly height: number;
  readonly isReady: boolean;
};

export type Data = {
  /** Last submitted query. Empty before the first search. */
  readonly currentQuery: string;
  readonly storesPaginator: StoresPaginator;
  /** The next page has failed to load. Reaching the end of the list doesn't retry it. */
  readonly isNextPageFailed?: boolean;
  /** Number of the last request for stores. Responses to earlier ones are ignored. */
  readonly request: number;
  readonly verticalFiltersState: VerticalFiltersState;
  readonly sort: ESortKey;
  /** The customer wants results for the query as typed, without correction. */
  readonly isSpellcheckDisabled: boolean;
  /** Shows results, not suggestions. */
  readonly areResultsVisible: boolean;
  /** The search field is empty. */
  readonly isPromptEmpty: boolean;
  /** Suggestion that the query came from. */
  readonly appliedSuggest?: string | undefined;
  /** Number of products that the customer has seen, by store. */
  readonly seenProductCounts: Readonly<Record<string, number | undefined>>;
  /** Stores that were already reported as seen. */
  readonly seenStoreIds: readonly string[];
  readonly ads: AdsState;
  readonly isCartServiceEnabled: boolean;
  /** The popular queries will be requested when the list of stores has loaded. */
  readonly arePopularQueriesPending: boolean;
  readonly isAgeConfirmed: boolean;
  /** By SKU. */
  readonly productBadges: Readonly<Record<string, ProductBadgeSet | undefined>>;
  readonly badgesInstanceID?: string | undefined;
};

export type StateType =
  | {readonly type: 'Init'; readonly data: Data}
  /** Suggestions can be shown. */
  | {readonly type: 'Ready'; readonly data: Data & {readonly suggestionsInstanceID: string}};

export const NO_ADS: AdsState = {instanceID: null, height: 0, isReady: false};

export const updateStateValues = (state: StateType, values: Partial<Data>): StateType =>
  withData(state, values);

export const getSuggestionsId = (state: StateType): string | undefined =>
  state.type === 'Ready' ? state.data.suggestionsInstanceID : undefined;

export const getFoundPages = ({data}: StateType): FoundPages | undefined =>
  hasPages(data.storesPaginator) ? data.storesPaginator.data.data : undefined;

const NO_STORES: readonly FoundStore[] = [];
export const getFoundStores = (state: StateType): readonly FoundStore[] =>
  getFoundPages(state)?.stores ?? NO_STORES;

export const getSelectedVerticalFilter = ({data}: StateType): VerticalFilter | undefined =>
  data.verticalFiltersState.type === 'Ready' ? data.verticalFiltersState.data.chosenFilter : undefined;

const NO_FILTERS: readonly VerticalFilter[] = [];
export const getVerticalFilters = ({data}: StateType): readonly VerticalFilter[] =>
  data.verticalFiltersState.data?.verticalFilters ?? NO_FILTERS;

/** A single filter leaves nothing to choose. */
export const isSwitcherShown = (state: StateType): boolean => getVerticalFilters(state).length > 1;

/** Returns the query that the results are for: the corrected one if the spelling was corrected. */
export const getShownQuery = (state: StateType): string => {
  const spellcheck = getFoundPages(state)?.meta.spellcheck;
  return spellcheck && !spellcheck.isSoft ? spellcheck.correctedQuery : state.data.currentQuery;
};
