import type {ErrorTexts, ErrorType, ExtendedError} from './errors';

export const EState = {
  NOT_READY: 'LOADING',
  READY: 'READY',
} as const;

/** The texts are translation keys when the effect sends them, and translated texts in the state. */
export type ErrorData = ErrorTexts & {
  readonly errorType: ErrorType;
  readonly errorText: string;
  readonly extendedError: ExtendedError;
  readonly isSpBlock: boolean;
};

export type LoadedData = ErrorData & {
  /** The lost connection is back. */
  readonly isBackOnline?: boolean;
};

export type ErrorContentState =
  | {readonly type: typeof EState.NOT_READY; readonly data?: undefined}
  | {readonly type: typeof EState.READY; readonly data: LoadedData};

export const makeNotReadyState = (): ErrorContentState => ({type: EState.NOT_READY});
export const makeReadyState = (data: LoadedData): ErrorContentState => ({type: EState.READY, data});

export const selectIsReadyState = (state: ErrorContentState): boolean => state.type === EState.READY;
export const selectLoadedData = (state: ErrorContentState): LoadedData | null =>
  state.type === EState.READY ? state.data : null;

export type ErrorContentViewState = ErrorContentState & {readonly loadedData: LoadedData | null};

export const selector = (state: ErrorContentState): ErrorContentViewState => ({
  ...state,
  loadedData: selectLoadedData(state),
});
