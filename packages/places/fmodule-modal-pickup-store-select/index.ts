export {analyticEffects, storeDtoToSimpleStoreConverter} from './src/analytics';
export type {ChosenPickupStore} from './src/ids';
export {
  ALCOHOL_FILTER_CODE,
  EPickupStoresScreensZERP2,
  moduleId,
  NEAREST_CITY_ID_NUMBER,
  SALE_ALCOHOL_FILTER_CODE,
} from './src/ids';
export {makePickupStoresRequest} from './src/navigation';
export {buildParams, makeStoresPaginator} from './src/paginator';
export {PickupStoresResponseSchema} from './src/server';
export {getCurrentShippingMethod} from './src/shipping-method';
export {spawn} from './src/spawn';
