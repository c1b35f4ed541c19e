export {
  createDeprecatedRestaurantPausedApi,
  getRestaurantPausedModule,
  makeSpawnRestaurantPausedModule,
  publicRestaurantPausedApi,
  spawnRestaurantPausedModule,
} from './src/api';
export {checkIsPaused} from './src/checks';
export {
  instanceModuleId as restaurantPausedInstanceId,
  MODAL_RESTAURANT_PAUSED,
  RESTAURANT_PAUSED_MODAL,
} from './src/ids';
export type {PausedRequest} from './src/types';
