import type {Invoker} from '@lmco/core-runtime';

export type Subscribers = readonly Invoker<readonly string[]>[];

type Data = {
  readonly segments: readonly string[];
  readonly subscribers: Subscribers;
  /** Segments that may not have been saved. They are sent again when the connection is back. */
  readonly unsaved?: readonly string[];
};

export type State =
  | {readonly type: 'LOADING' | 'READY' | 'EMPTY'; readonly data: Data}
  | {readonly type: 'ERROR'; readonly data: Data & {readonly error: unknown}};

export const makeLoadingState = (subscribers: Subscribers = []): State => ({
  type: 'LOADING',
  data: {segments: [], subscribers},
});
export const makeReadyState = (segments: readonly string[], subscribers: Subscribers): State => ({
  type: 'READY',
  data: {segments, subscribers},
});
export const makeErrorState = (error: unknown, subscribers: Subscribers): State => ({
  type: 'ERROR',
  data: {error, subscribers, segments: []},
});
/** Guests have no segments. */
export const makeEmptyState = (subscribers: Subscribers): State => ({
  type: 'EMPTY',
  data: {subscribers, segments: []},
});

export const withUnsaved = (state: State, unsaved: readonly string[] | undefined): State => ({
  ...state,
  data: {...state.data, unsaved} as never,
});

export const selectUserSegments = (state: State | undefined): readonly string[] | null =>
  state?.type === 'READY' ? state.data.segments : null;
