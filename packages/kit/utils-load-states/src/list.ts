/** What a list is loading. */
export const LoadingState = {
  initial: 'INITIAL',
  fetchingMore: 'FETCHING_MORE',
  reloading: 'RELOADING',
  none: 'NONE',
} as const;
export type LoadingState = (typeof LoadingState)[keyof typeof LoadingState];

export type QueryState<Cursor = unknown> = {
  readonly loadingState: LoadingState;
  readonly cursors: readonly Cursor[];
  readonly nextPage: string | undefined;
};

/** A list that hasn't loaded anything yet. */
export const createInitialQueryState = <Cursor = unknown>(): QueryState<Cursor> => ({
  loadingState: LoadingState.initial,
  cursors: [],
  nextPage: undefined,
});
