export {EPriceType} from '@lmco/smodule-products';
export {fetchClusters, publicExternalCartApi, stockChangesModalPublicApi} from './src/api';
export {convertCartExtendedDtoToCartExtended} from './src/convert';
export {BatchRequestError, FraudError, MergeOrderError, PromoCodeError} from './src/errors';
export {instanceId} from './src/ids';
export {
  envSelector,
  getCartApiStateType,
  getClusterRetailer,
  getExtendedCart,
  getGroups,
  getIsCartRefreshing,
  getValidCardUuid,
  selectCartClusterItemsFromEnv,
  selectCurrentOrderState,
  selectIsAgeConfirmed,
  selectStoreAnalyticsParamsFromEnv,
  withSafeCartUuidHandler,
} from './src/selectors';
export {LineItemPricesBankSchema, PricesBankSchema} from './src/server';
