export {MetaSchema} from '@lmco/core-utils';
export type {Cursor} from './src/cursor';
export {complete, ECursorState, isCompleted, start} from './src/cursor';
export {isOffsetMeta} from './src/meta';
export type {PageListState, PageState, PaginationMsg} from './src/page-loader';
export {
  basePaginationUpdate,
  EPageState,
  EPaginationMsg,
  EState,
  getError,
  loadMoreMsg,
  makeErrorHandlerEffect,
  makeLoadPageEffect,
  newPageMsg,
  pageErrorMsg,
  refreshMsg,
  restartMsg,
  updatePagination,
} from './src/page-loader';
export type {PaginationState, Paginator, PaginatorConfig} from './src/paginator';
export {
  getProducts,
  hasPages,
  isRenewing,
  makePaginator,
  PaginationType,
  updatePaginator,
} from './src/paginator';
export {
  isData,
  isEmpty,
  isEmptyError,
  isFetchingMore,
  isFullData,
  isInitialLoading,
  isLoaded,
  isLoading,
  isRefreshing,
  isReloadingAfterError,
  isRestarting,
} from './src/phases';
