export {
  makeEmptyState,
  makeErrorState,
  makeInitState,
  makeLoadingState,
  makeReadyState,
  StateType,
} from './src/five-phases';
export type {QueryState} from './src/list';
export {createInitialQueryState, LoadingState} from './src/list';
export type {AnyLoadState, LoadState, Merged} from './src/load-state';
export {updateState, updateStateData, updateStateValues} from './src/load-state';
export {
  idleLoadingError,
  idleLoadingReady,
  informationModal,
  initializingReady,
  initialLoadingReady,
  loadingLoaded,
  loadingReadyError,
  loadingReadyRefreshing,
  lowerInitialLoading,
  notReadyReady,
  readyOnly,
  readyReloadingError,
  storeBound,
  supportPhone,
  unavailableLoadingReady,
  upperLoadingReadyError,
  upperWithData,
} from './src/sets';
