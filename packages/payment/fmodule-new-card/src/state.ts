export const stateTypes = {LOADING: 'LOADING', LOADED: 'LOADED', FAILED: 'FAILED'} as const;

export type LoadedData = {
  /** The first URL of the bank's page. */
  readonly uri: string;
  /** The bank's page has ended, and the server is asked for the card. */
  readonly isBinding?: boolean;
  /** When the bank's page added the card. Only set until the server knows the card. */
  readonly boundAt?: number;
};

export type State =
  | {readonly type: 'LOADING'; readonly data?: undefined}
  | {readonly type: 'LOADED'; readonly data: LoadedData}
  | {readonly type: 'FAILED'; readonly data: {readonly error: unknown}};

export const makeLoadingState = (): State => ({type: stateTypes.LOADING});
export const makeLoadedState = (data: LoadedData): State => ({type: stateTypes.LOADED, data});
export const makeErrorState = (error: unknown): State => ({type: stateTypes.FAILED, data: {error}});

export const selectIsLoadingState = ({type}: State): boolean => type === stateTypes.LOADING;
export const selectIsLoadedState = ({type}: State): boolean => type === stateTypes.LOADED;
export const selectIsFailedState = ({type}: State): boolean => type === stateTypes.FAILED;

export const selector = (state: State) => ({
  isLoading: selectIsLoadingState(state),
  isLoaded: selectIsLoadedState(state),
  isFailed: selectIsFailedState(state),
  error: state.type === stateTypes.FAILED ? state.data.error : null,
  loadedData: state.type === stateTypes.LOADED ? state.data : null,
});
export type ViewState = ReturnType<typeof selector>;
