export type {ShelfHeaderProps} from './src/shelf-header';
export {SHELF_CONTAINER_BORDER_RADIUS, ShelfHeader} from './src/shelf-header';
export {useIsPageRefreshing, usePageRefresh} from './src/use-page-refresh';
export {
  useShelfViewedAnalytics,
  useTrackShelfRendered,
  useTrackStoreRenderInShelves,
} from './src/use-shelf-analytics';
export {useShelvesModule} from './src/use-shelves-module';
