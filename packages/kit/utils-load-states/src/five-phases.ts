import type {AnyLoadState, LoadState, Merged} from './load-state';
import {mergeData} from './load-state';

export const StateType = {
  Init: 'Init',
  Loading: 'Loading',
  Ready: 'Ready',
  Empty: 'Empty',
  Error: 'Error',
} as const;
export type StateType = (typeof StateType)[keyof typeof StateType];

/** What a search keeps while it loads again. */
type KeptField =
  | 'type'
  | 'currentQuery'
  | 'inputValue'
  | 'itemsInCartByRetailer'
  | 'isSearchQueryEmpty'
  | 'isAgeConfirmed'
  | 'promoSelection';
type Kept<Data> = {readonly [K in KeptField]: K extends keyof Data ? Data[K] : undefined};

export const makeInitState = <Data extends object>(data: Data): LoadState<'Init', Data> =>
  ({type: StateType.Init, data}) as LoadState<'Init', Data>;

export const makeLoadingState = <Data extends object>(data: Data): LoadState<'Loading', Kept<Data>> => {
  const {
    type,
    currentQuery,
    inputValue,
    itemsInCartByRetailer,
    isSearchQueryEmpty,
    isAgeConfirmed,
    promoSelection,
  } = data as Kept<Data>;
  return {
    type: StateType.Loading,
    data: {
      type,
      currentQuery,
      inputValue,
      itemsInCartByRetailer,
      isSearchQueryEmpty,
      isAgeConfirmed,
      promoSelection,
    },
  } as LoadState<'Loading', Kept<Data>>;
};

type DataOf<State extends AnyLoadState> = NonNullable<State['data']>;

export const makeReadyState = <State extends AnyLoadState, Values extends object>(
  state: State,
  values: Values,
): LoadState<'Ready', Merged<DataOf<State>, Values>> =>
  ({type: StateType.Ready, data: mergeData(state.data, values)}) as LoadState<
    'Ready',
    Merged<DataOf<State>, Values>
  >;

export const makeEmptyState = <State extends AnyLoadState>(state: State): LoadState<'Empty', State['data']> =>
  ({type: StateType.Empty, data: state.data}) as LoadState<'Empty', State['data']>;

export const makeErrorState = <State extends AnyLoadState>(state: State): LoadState<'Error', State['data']> =>
  ({type: StateType.Error, data: state.data}) as LoadState<'Error', State['data']>;
