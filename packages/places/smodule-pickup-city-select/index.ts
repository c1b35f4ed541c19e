export {
  getSelectedPickupCity,
  makePickupCitySelectModule,
  publicApi,
  spawnPickupCitySelectModule,
} from './src/api';
export type {PickupArea} from './src/area';
export {getPickupArea} from './src/area';
export {instanceModuleId as pickupCitySelectInstanceId, PICKUP_CITY_SELECT_MODAL} from './src/ids';
export type {CitiesAnswer, CitiesHttpSchema} from './src/server';
export type {City, CitySubscriber} from './src/state';
export {NEAREST_CITY_ID, nearestCityEntity} from './src/state';
