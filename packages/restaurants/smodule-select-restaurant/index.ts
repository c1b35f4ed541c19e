export {
  createSelectRestaurantApiDeprecated,
  makeSpawnSelectRestaurantModule,
  publicSelectRestaurantApi,
  spawnSelectRestaurantModule,
} from './src/api';
export {selectRestaurantInstanceModuleId, selectRestaurantModuleId} from './src/ids';
export {makeSelectRestaurantMsg} from './src/messages';
