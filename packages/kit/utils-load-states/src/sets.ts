import type {LoadState} from './load-state';
import {makeState, mergeData} from './load-state';

/**
 * The smaller sets of phases. Their texts differ in case: a feature takes one set and compares with that set's texts.
 * `const {makeReadyState} = loadingReadyError;`
 */

export const loadingReadyError = {
  makeLoadingState: () => makeState('Loading'),
  makeReadyState: <Data>(data: Data) => makeState('Ready', data),
  makeErrorState: () => makeState('Error'),
};

export const idleLoadingError = {
  makeIdleState: () => makeState('IDLE'),
  makeLoadingState: () => makeState('LOADING'),
  makeErrorState: <Fields extends object>(fields: Fields) => makeState('ERROR', {...fields}),
};

export const idleLoadingReady = {
  StateType: {IDLE: 'IDLE', LOADING: 'LOADING', READY: 'READY'},
  makeIdleState: () => makeState('IDLE'),
  makeLoadingState: <Data>(data?: Data): {readonly type: 'LOADING'; readonly data?: Data} =>
    data ? {type: 'LOADING', data} : {type: 'LOADING'},
  makeReadyState: <Data>(data: Data) => makeState('READY', data),
} as const;

export const upperLoadingReadyError = {
  StateType: {LOADING: 'LOADING', READY: 'READY', ERROR: 'ERROR'},
  makeLoadingState: () => makeState('LOADING'),
  makeReadyState: <Data>(data: Data) => makeState('READY', data),
  makeErrorState: () => makeState('ERROR'),
} as const;

/** Every phase has data. */
export const upperWithData = {
  makeLoadingState: <Data>(data: Data) => makeState('LOADING', data),
  makeReadyState: <Data>(data: Data) => makeState('READY', data),
  makeErrorState: <Data>(data: Data) => makeState('ERROR', data),
};

export const initialLoadingReady = {
  makeInitialState: () => makeState('INITIAL'),
  makeLoadingState: () => makeState('LOADING'),
  makeReadyState: <Data>(data: Data) => makeState('READY', data),
};

export const lowerInitialLoading = {
  makeInitialState: () => makeState('initial'),
  makeLoadingState: () => makeState('loading'),
};

export const unavailableLoadingReady = {
  unavailableState: makeState('UNAVAILABLE'),
  loadingState: makeState('LOADING'),
  makeReadyState: <Data>(data: Data) => makeState('READY', data),
};

export const loadingLoaded = {
  makeLoadingState: () => makeState('LOADING'),
  makeLoadedState: <Fields extends object>(fields: Fields) => makeState('LOADED', {...fields}),
  makeErrorState: () => makeState('LOAD_ERROR'),
};

type Screen<Tag> = {readonly isFocusedScreen: boolean; readonly tags: readonly Tag[]};

/** For a service whose screen can be refreshed. */
export const loadingReadyRefreshing = {
  initState: makeState('Loading', {isFocusedScreen: false, tags: []} as Screen<never>),
  makeLoadingState: <Tag>(tags: readonly Tag[]) => makeState('Loading', {isFocusedScreen: false, tags}),
  makeReadyState: <Data extends object, Values extends object>(
    state: {readonly data: Data},
    values: Values,
  ) => makeState('Ready', mergeData(state.data, values)),
  makeRefreshingState: <Data extends object>(state: {readonly data: Data}) =>
    makeState('Refreshing', state.data),
};

type Subscribed = {readonly isAuthorized: unknown; readonly subscribers: unknown};

/** For a provider of loyalty data. What a failure left behind doesn't outlive it. */
export const readyReloadingError = {
  makeReadyState: <Loyalty, Data extends object>(loyaltyData: Loyalty, data: Data) =>
    makeState('READY', mergeData(data, {loyaltyData})),
  makeReloadingState: <Data extends Subscribed>(state: {
    readonly type: string;
    readonly data: Data;
  }): LoadState<'RELOADING', Data | Pick<Data, keyof Subscribed>> => {
    const {isAuthorized, subscribers} = state.data;
    return makeState(
      'RELOADING',
      state.type === 'READY' ? state.data : {isAuthorized, subscribers},
    ) as LoadState<'RELOADING', Data | Pick<Data, keyof Subscribed>>;
  },
  makeErrorState: <Reason, Data extends object>(error: Reason, data: Data) =>
    makeState('ERROR', mergeData(data, {error})),
};

type ModalContent<Block> = {
  readonly logoUrl: string;
  readonly title: string;
  readonly subtitle: string;
  readonly blocks: readonly Block[];
};

/** For a modal with a logo, a title and blocks of content. */
export const informationModal = {
  makeLoadingState: <Data extends object, Modal = null>(modalData: Modal | undefined, data: Data) =>
    makeState('LOADING', mergeData(data, {modalData: modalData ?? null})),
  makeReadyState: <Data extends object, Block>(
    {logoUrl, title, subtitle, blocks}: ModalContent<Block>,
    data: Data,
  ) =>
    makeState(
      'READY',
      mergeData(data, {modalData: {logoSource: {uri: logoUrl}, title, subtitle1: subtitle, blocks}}),
    ),
  makeErrorState: <Reason, Data extends object>(error: Reason, data: Data) =>
    makeState('ERROR', mergeData(data, {error})),
};

/** For a module that belongs to a store. */
export const storeBound = {
  initUpdate: <Id>({
    storeId,
    isCartServiceEnabled,
  }: {
    readonly storeId: Id;
    readonly isCartServiceEnabled: boolean;
  }) => makeState('Initial', {storeId, isCartServiceEnabled}),
};

export const readyOnly = {
  makeReadyData: <Data>(data: Data) => makeState('READY', data),
};

export const supportPhone = {
  makeReadyState: <Contact>(isPostOrderingHideHotlineNumberEnabled: boolean, phoneContact: Contact) =>
    makeState('Ready', {phoneContact, isPostOrderingHideHotlineNumberEnabled}),
};

export const initializingReady = {
  EState: {Initializing: 'initializing', Ready: 'Ready'},
} as const;

export const notReadyReady = {
  EState: {NOT_READY: 'LOADING', READY: 'READY'},
  makeNotReadyState: () => makeState('LOADING'),
  makeReadyState: <Data>(data: Data) => makeState('READY', data),
} as const;
