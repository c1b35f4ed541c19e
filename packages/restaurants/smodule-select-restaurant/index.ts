export {
  createSelectRestaurantApiDeprecated,
  makeSpawnSelectRestaurantModule,
  publicSelectRestaurantApi,
  spawnSelectRestaurantModule,
} from './src/api';
export {selectRestaurantInstanceModuleId, selectRestaurantModuleId} from './src/ids';
export {makeSelectRestaurantMsg} from './src/messages';
export type {SelectRequest} from './src/state';
