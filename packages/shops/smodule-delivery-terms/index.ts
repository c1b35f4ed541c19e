export {makeSharedDCSStorage, publicCompatDCSStorageApi, publicDCSStorageApi} from './src/api';
export {isDCSEntry} from './src/format/is-dcs-entry';
export {recalculateLadder, showProgressToMinimumOrder} from './src/format/ladder';
export {parseRequest} from './src/format/request';
export {parseResponse} from './src/format/response';
export {responseDTOSchema} from './src/format/schema';
export {moduleIds} from './src/ids';
export {envPicker} from './src/order-params';
export type {WithDeliveryTerms} from './src/selectors';
export {publicDCSStorageSelectors} from './src/selectors';
export {genMapKey} from './src/state';
export type {
  LadderStep,
  LoadedStoreConditions,
  Overweight,
  PricingDetails,
  ShippingMethod,
  StoreConditions,
  StoreConditionsState,
  StoreTermsNotification,
  TermsAnswer,
  TermsEntry,
  TermsNextDelivery,
  TermsStore,
} from './src/types';
