import type {Invoker} from '@lmco/core-runtime';

export const EStateType = {
  /** The stored token hasn't been read yet. */
  INITIALIZATION: '@shared-auth-token/INITIALIZATION',
  READY: '@shared-auth-token/READY',
} as const;

/** Receives whether a customer is signed in now. */
export type Subscriber = Invoker<boolean>;
export type Subscribers = readonly Subscriber[];

export type InitializationState = {
  readonly type: typeof EStateType.INITIALIZATION;
  readonly data: {readonly subscribers: Subscribers};
};
export type ReadyState = {
  readonly type: typeof EStateType.READY;
  readonly data: {
    readonly accessToken: string | null;
    readonly subscribers: Subscribers;
    /** The server has ended the last session, not the customer. */
    readonly isRefused?: boolean;
    /** Data of a customer whose session can't be read is still on the device. */
    readonly isUnreadable?: boolean;
  };
};
export type State = InitializationState | ReadyState;

export const makeInitializationState = (subscribers: Subscribers = []): InitializationState => ({
  type: EStateType.INITIALIZATION,
  data: {subscribers},
});

export const makeReadyState = (accessToken: string | null, subscribers: Subscribers = []): ReadyState => ({
  type: EStateType.READY,
  data: {accessToken, subscribers},
});

export const selectAccessToken = (state: State | undefined): string | null =>
  state?.type === EStateType.READY ? state.data.accessToken : null;

export const isSessionRefused = (state: State | undefined): boolean =>
  state?.type === EStateType.READY && state.data.isRefused === true;

export const isAuthorized = (state: State | undefined): boolean => Boolean(selectAccessToken(state));
