import type {Invoker} from '@lmco/core-runtime';

export type Subscribers = readonly Invoker<readonly string[]>[];

type Data = {readonly segments: readonly string[]; readonly subscribers: Subscribers};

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
/** A guest belongs to no segment. */
export const makeEmptyState = (subscribers: Subscribers): State => ({
  type: 'EMPTY',
  data: {subscribers, segments: []},
});

export const selectUserSegments = (state: State | undefined): readonly string[] | null =>
  state?.type === 'READY' ? state.data.segments : null;
