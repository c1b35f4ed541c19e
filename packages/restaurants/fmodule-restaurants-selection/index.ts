export {
  moduleDefinitionId,
  RESTAURANTS_SELECTION_NOT_FOUND,
  RESTAURANTS_SELECTION_SCREEN,
  restaurantsSelection,
} from './src/ids';
export {openRestaurantsSelection} from './src/openers';
export {
  getOrSpawnRestaurantsSelectionModule,
  getRestaurantsSelectionModule,
  spawnRestaurantsSelectionModule,
} from './src/spawn';
export {EState} from './src/state';
