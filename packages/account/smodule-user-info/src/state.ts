import type {Invoker, Result} from '@lmco/core-runtime';
import type {UserInfo} from './server';

export const EState = {Empty: 'empty', Loading: 'loading', Error: 'error', Loaded: 'loaded'} as const;

export type Subscribers = {
  /** Notified after every load, successful or not. */
  readonly loaded?: readonly Invoker<Result<UserInfo>>[];
  readonly loadedSuccess?: readonly Invoker<UserInfo>[];
};

type SharedFields = {
  readonly subscribers: Subscribers;
  readonly isAuthorized: boolean;
  /**
   * Modules that requested the profile themselves. They receive the next result, whichever request it belongs
   * to.
   */
  readonly waiting?: readonly Invoker<Result<UserInfo>>[];
};

type OtherState<Type> = {
  readonly type: Type;
  /** The profile may be outdated here. Only the one in `LoadedState` is current. */
  readonly data: SharedFields & {readonly userInfo?: UserInfo};
};
export type EmptyState = OtherState<typeof EState.Empty>;
export type LoadingState = OtherState<typeof EState.Loading>;
export type ErrorState = OtherState<typeof EState.Error>;
export type LoadedState = {
  readonly type: typeof EState.Loaded;
  readonly data: SharedFields & {readonly userInfo: UserInfo};
};
export type State = EmptyState | LoadingState | ErrorState | LoadedState;

export const makeEmptyState = (isAuthorized: boolean, previous?: Pick<State, 'data'>): EmptyState => ({
  type: EState.Empty,
  data: {subscribers: {}, ...previous?.data, isAuthorized},
});

export const makeLoadingState = (isAuthorized: boolean, previous?: Pick<State, 'data'>): LoadingState => ({
  type: EState.Loading,
  data: {subscribers: {}, ...previous?.data, isAuthorized},
});

export const makeLoadedState = (previous: State, userInfo: UserInfo): LoadedState => ({
  type: EState.Loaded,
  data: {...previous.data, userInfo},
});

export const makeErrorState = (previous: State, isAuthorized: boolean): ErrorState => ({
  type: EState.Error,
  data: {...previous.data, isAuthorized},
});

export const isLoadedUserInfoState = (state: State | null | undefined): state is LoadedState =>
  state?.type === EState.Loaded;

export const getUserInfoFromState = (state: State | null | undefined): UserInfo | null =>
  isLoadedUserInfoState(state) ? state.data.userInfo : null;
