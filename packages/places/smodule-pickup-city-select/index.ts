export {
  getSelectedPickupCity,
  makePickupCitySelectModule,
  publicApi,
  spawnPickupCitySelectModule,
} from './src/api';
export {getPickupArea} from './src/area';
export {instanceModuleId as pickupCitySelectInstanceId, PICKUP_CITY_SELECT_MODAL} from './src/ids';
export type {City} from './src/state';
export {NEAREST_CITY_ID, nearestCityEntity} from './src/state';
