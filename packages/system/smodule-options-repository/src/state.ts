import {stateUpdater} from '@lmco/core-runtime';

export const EState = {INITIALIZING: 'INITIALIZING', READY: 'READY'} as const;

export type Options = {
  /** The id that the server gives this device, for customers who haven't signed in. */
  readonly anonymousId?: string;
  readonly [name: string]: unknown;
};

export type Subscriber = {
  readonly moduleId: string;
  readonly resultMsg: string;
  /** If set, the subscriber is notified only about changes of this option. */
  readonly observedField?: string;
};

type CommonData = {
  readonly subscribers: ReadonlyMap<string, Subscriber>;
  /** Number of failed attempts in the current round. */
  readonly retriesCount: number;
  readonly isNetworkAvailable: boolean;
};

export type InitializingState = {readonly type: typeof EState.INITIALIZING; readonly data: CommonData};
export type ReadyState = {
  readonly type: typeof EState.READY;
  readonly data: CommonData & {readonly options: Options | null};
};
export type State = InitializingState | ReadyState;

export const makeInitializingState = (): InitializingState => ({
  type: EState.INITIALIZING,
  data: {subscribers: new Map(), retriesCount: 0, isNetworkAvailable: true},
});

export const getOptions = (state: State): Options | null =>
  state.type === EState.READY ? state.data.options : null;

export const makeReadyState = (state: State, options?: Options | null): ReadyState => ({
  type: EState.READY,
  data: {...state.data, retriesCount: 0, options: options ?? getOptions(state)},
});

const withData = <S extends State>(state: S, patch: Partial<S['data']>): S => ({
  ...state,
  data: stateUpdater(state.data, patch),
});

export const updateOptions = (state: ReadyState, options: Options | null): ReadyState =>
  withData(state, {options});

export const updateNetworkStatus = <S extends State>(state: S, isNetworkAvailable: boolean): S =>
  withData<State>(state, {isNetworkAvailable, retriesCount: 0}) as S;

export const updateRetriesCount = <S extends State>(state: S, retriesCount: number): S =>
  withData<State>(state, {retriesCount}) as S;

export const updateSubscribers = <S extends State>(
  state: S,
  subscriber: Subscriber | string,
  operation: 'add' | 'remove',
): S => {
  const subscribers = new Map(state.data.subscribers);
  if (typeof subscriber === 'string') subscribers.delete(subscriber);
  else if (operation === 'add') subscribers.set(subscriber.moduleId, subscriber);
  return withData<State>(state, {subscribers}) as S;
};

/** `null` clears the options. */
export const mergeOptions = (current: Options | null, incoming: Options | null): Options | null =>
  incoming && {...current, ...incoming};
