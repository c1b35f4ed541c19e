export {orderedListPublicApi} from './src/api';
export {
  orderedList,
  orderedListModuleDefinitionId,
  RESTAURANTS_ORDERED_LIST_SCREEN,
} from './src/ids';
export {
  getOrSpawnRestaurantsOrderedListModule,
  getRestaurantsOrderedListModule,
  spawnRestaurantsOrderedListModule,
} from './src/spawn';
export {
  makeInitialCommonStateData,
  makeInitialInitState,
  makeInitialReadyListState,
  makeInitialRootErrorState,
  makeListPagesUpdater,
  makePrevTtlTimeUpdater,
} from './src/state';
