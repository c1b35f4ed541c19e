export type {CommonStateData, ReadyListData, RestaurantListState} from './src/state';
export {
  makeInitialCommonStateData,
  makeInitialInitState,
  makeInitialReadyListState,
  makeInitialRootErrorState,
  makeListPagesUpdater,
  makePrevTtlTimeUpdater,
} from './src/state';
