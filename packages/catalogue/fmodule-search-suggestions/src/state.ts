import type {AdsFlags} from '@lmco/fmodule-ads';
import type {RecentSearches} from './recent-searches';
import type {PopularPhrase} from './server';

/** Where is searched: in one store, or in all shops of a kind around a place. */
export type SuggestionsFlags = {
  readonly storeId?: number | undefined;
  readonly label?: string | undefined;
  readonly lat?: number | undefined;
  readonly lon?: number | undefined;
  /** Whose popular queries are shown where no store is chosen. */
  readonly sidForSuggestion?: number | undefined;
  /** How the shelf of advertised goods is set up. */
  readonly adsShelfFlags?: AdsFlags | undefined;
};

export const StateType = {INIT: 'INIT', LOADING: 'LOADING', READY: 'READY', FAILED: 'FAILED'} as const;
export type StateType = (typeof StateType)[keyof typeof StateType];

export type Fragment = {readonly type: 'default' | 'bold'; readonly text: string};

export type RealtimeItem = {
  readonly searchResult: string;
  /** `bold` marks what was typed. */
  readonly searchResultFragments: readonly Fragment[];
  /** Made up by the assistant. */
  readonly isGenerated?: boolean;
};

export type RecentItem = {readonly value: string};

export type RealtimeSuggestions = {readonly type: StateType; readonly data: readonly RealtimeItem[]};

type Base = {
  readonly adsShelfFlags?: AdsFlags | undefined;
  /** What completions are awaited for, or shown. */
  readonly query: string;
  /** Whose popular queries show, when the search has opened without a store. */
  readonly popularStoreId?: number | undefined;
};

export type State = Base & {
  readonly recentSearches: RecentSearches;
  readonly popularListState: {
    readonly type: StateType;
    readonly data: {
      readonly popularSuggestions: readonly PopularPhrase[];
      readonly isShowSkeletonsRealTimeSuggests: boolean;
    };
  };
  readonly realtimeSuggestions: RealtimeSuggestions;
};

export const makeInitialState = (record: Base): State => ({
  ...record,
  recentSearches: {},
  popularListState: {
    type: StateType.INIT,
    data: {popularSuggestions: [], isShowSkeletonsRealTimeSuggests: false},
  },
  realtimeSuggestions: {type: StateType.INIT, data: []},
});

const withPopularType = (state: State, type: StateType): State => ({
  ...state,
  popularListState: {type, data: {...state.popularListState.data}},
});

export const makePopularLoadingState = (state: State) => withPopularType(state, StateType.LOADING);
export const makePopularFailedState = (state: State) => withPopularType(state, StateType.FAILED);
export const makePopularReadyState = ({
  state,
  popularSuggestions,
}: {
  readonly state: State;
  readonly popularSuggestions: readonly PopularPhrase[];
}): State => ({
  ...state,
  popularListState: {type: StateType.READY, data: {...state.popularListState.data, popularSuggestions}},
});

const withRealtime = (
  state: State,
  type: StateType,
  data: readonly RealtimeItem[] = state.realtimeSuggestions.data,
): State => ({...state, realtimeSuggestions: {type, data}});

export const makeRealtimeLoadingState = (state: State) => withRealtime(state, StateType.LOADING);
export const makeRealtimeFailedState = (state: State) => withRealtime(state, StateType.FAILED);
export const makeRealtimeReadyState = (state: State, data: readonly RealtimeItem[]) =>
  withRealtime(state, StateType.READY, data);
