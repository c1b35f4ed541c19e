export {makeSharedDCSStorage, publicCompatDCSStorageApi, publicDCSStorageApi} from './src/api';
export {isDCSEntry} from './src/format/is-dcs-entry';
export {climbLadder, leadToSmallestOrder} from './src/format/ladder';
export type {StoreConditionsRequestParams} from './src/format/request';
export {parseRequest} from './src/format/request';
export {parseResponse} from './src/format/response';
export {responseDTOSchema} from './src/format/schema';
export {moduleIds} from './src/ids';
export type {ListedStore} from './src/listed';
export {envPicker} from './src/order-params';
export type {DeliveryTerms, WithDeliveryTerms} from './src/selectors';
export {publicDCSStorageSelectors} from './src/selectors';
export type {State as DCSStorageState} from './src/state';
export {genMapKey} from './src/state';
export type {
  LadderStep,
  LoadedStoreConditions,
  Overweight,
  PricingDetails,
  SavedConditions,
  ServiceCharge,
  ShippingMethod,
  StoreConditions,
  StoreConditionsState,
  StoreTermsNews,
  StoreTermsSubscriber,
  TermsAnswer,
  TermsEntry,
  TermsErrorCode,
  TermsNextDelivery,
  TermsStore,
  WeightUnit,
} from './src/types';
