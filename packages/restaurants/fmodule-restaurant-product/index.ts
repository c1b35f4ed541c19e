export {publicRestaurantProductApi} from './src/api';
export {RESTAURANT_PRODUCTS_DETAILS} from './src/ids';
export {
  ADDIITONAL_GROUP_ID,
  mapFromAdditionalOptions,
  mapOptionsToParams,
  mapToAdditionalOptions,
} from './src/options';
