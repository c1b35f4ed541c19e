import type {ESortKey} from '@lmco/smodule-product-facets';
import type {FeedProduct} from '@lmco/smodule-product-list-paginator';
import type {ProductBadgeSet} from '@lmco/smodule-products';
import type {Store} from '@lmco/smodule-stores';
import type {PaginationState} from '@lmco/utils-paginator';
import {hasPages} from '@lmco/utils-paginator';
import type {MultiSearchMeta, VerticalFilter} from './server';

/** A shop with what it has for the query. */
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

/** Between which kinds of shops the customer can choose. */
export type VerticalFiltersState =
  | {readonly type: 'Disabled' | 'Init'; readonly data?: undefined}
  /** The choice of the query before stays in sight. */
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
  /** What was searched last; empty before the first search. */
  readonly currentQuery: string;
  readonly storesPaginator: StoresPaginator;
  /** More shops couldn't come; the end of the list asks for them no more by itself. */
  readonly isNextPageFailed?: boolean;
  /** Counts the requests for shops: only the last one is awaited. */
  readonly request: number;
  readonly verticalFiltersState: VerticalFiltersState;
  readonly sort: ESortKey;
  /** The customer wants the words as they were typed. */
  readonly isSpellcheckDisabled: boolean;
  /** Results show, not suggestions. */
  readonly areResultsVisible: boolean;
  /** Nothing is typed. */
  readonly isPromptEmpty: boolean;
  /** The suggestion by which the query came. */
  readonly appliedSuggest?: string | undefined;
  /** How many goods of each shop the customer has seen. */
  readonly seenCounts: Readonly<Record<string, number | undefined>>;
  /** Shops that have been reported as seen. */
  readonly seenStores: readonly string[];
  readonly ads: AdsState;
  readonly isCartServiceEnabled: boolean;
  /** Whoever is quicker than the list of stores gets the popular queries with it. */
  readonly isStoreAwaited: boolean;
  readonly isAgeConfirmed: boolean;
  /** By sku. */
  readonly productBadges: Readonly<Record<string, ProductBadgeSet | undefined>>;
  readonly badgesInstanceID?: string | undefined;
};

export type StateType =
  | {readonly type: 'Init'; readonly data: Data}
  /** Suggestions can be shown. */
  | {readonly type: 'Ready'; readonly data: Data & {readonly suggestionsInstanceID: string}};

export const NO_ADS: AdsState = {instanceID: null, height: 0, isReady: false};

export const updateStateValues = (state: StateType, values: Partial<Data>): StateType =>
  ({...state, data: {...state.data, ...values}}) as StateType;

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

/** One filter alone is no choice. */
export const isSwitcherShown = (state: StateType): boolean => getVerticalFilters(state).length > 1;

/** What the results are for: of a misspelt query, what it was taken for. */
export const getShownQuery = (state: StateType): string => {
  const spellcheck = getFoundPages(state)?.meta.spellcheck;
  return spellcheck && !spellcheck.isSoft ? spellcheck.correctedQuery : state.data.currentQuery;
};
