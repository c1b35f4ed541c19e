export {
  publicCompatStoreConditionsApi,
  publicStoreConditionsApi,
  publicStoreConditionsSelectors,
} from './src/api';
export {DELIVERY_TERMS_SCREENS, moduleId} from './src/ids';
