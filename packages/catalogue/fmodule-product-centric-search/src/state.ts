import type {ShipAddress} from '@lmco/core-utils';
import type {PopularPhrase, RealtimeItem, RecentSearches} from '@lmco/fmodule-search-suggestions';

export const RealTimeState = {
  INITIAL: 'REAL_TIME_INITIAL',
  LOADING: 'START_REAL_TIME_LOADING',
  LOADED: 'REAL_TIME_LOADED',
  FAILED: 'REAL_TIME_FAILED',
} as const;
export type RealTimeState = (typeof RealTimeState)[keyof typeof RealTimeState];

export type SearchSource = 'category' | 'job';

export type State = {
  readonly searchText: string;
  /** `undefined` until they have been read from the device. */
  readonly recentSearches?: RecentSearches | undefined;
  readonly popularSuggestionsState: {
    readonly data: {readonly popularSuggestions: readonly PopularPhrase[]};
  };
  readonly realTimeSuggestions: {readonly type: RealTimeState; readonly data: readonly RealtimeItem[]};
  readonly realTimeSuggestVisible: boolean;
  /** "pending" from submitting a query until its results are open. */
  readonly searchQueryStatus: 'idle' | 'pending' | 'handled';
  readonly storeLabel: string;
  readonly address: ShipAddress;
  readonly source: SearchSource;
  readonly selectedCategoryId?: number | string | undefined;
};

type InitialData = Pick<State, 'storeLabel' | 'address' | 'source' | 'selectedCategoryId'>;

export const makeInitialState = (beginning: InitialData): State => ({
  ...beginning,
  searchText: '',
  recentSearches: undefined,
  popularSuggestionsState: {data: {popularSuggestions: []}},
  realTimeSuggestions: {type: RealTimeState.INITIAL, data: []},
  realTimeSuggestVisible: false,
  searchQueryStatus: 'idle',
});

export const withRealTime = (
  state: State,
  type: RealTimeState,
  data: readonly RealtimeItem[] = state.realTimeSuggestions.data,
): State => ({...state, realTimeSuggestions: {type, data}});

const NO_SUGGESTIONS: readonly RealtimeItem[] = [];

/** Returns the values that the view shows. */
export const selector = (state: State) => {
  const {searchText, realTimeSuggestions, storeLabel, address, source, selectedCategoryId} = state;
  const {type, data} = realTimeSuggestions;
  const isSearchEmpty = searchText.length === 0;
  return {
    recentSearches: Object.entries(state.recentSearches ?? {}).map(([value, updatedAt]) => ({
      value,
      updatedAt,
    })),
    popular: state.popularSuggestionsState.data.popularSuggestions,
    searchText,
    isSearchEmpty,
    isShowRealTimeSuggest: !isSearchEmpty && state.realTimeSuggestVisible,
    realTimeSuggestions: type === RealTimeState.FAILED ? NO_SUGGESTIONS : data,
    /** The field contains a submitted query, whether it was typed or suggested. */
    isSearched: state.searchQueryStatus !== 'idle',
    isNothingSuggested: type === RealTimeState.LOADED && data.length === 0,
    isShowRealTimeSkeletons: type === RealTimeState.LOADING || state.searchQueryStatus === 'pending',
    storeLabel,
    address,
    source,
    selectedCategoryId,
  };
};
export type ViewState = ReturnType<typeof selector>;
