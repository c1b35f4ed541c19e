export type {AddressDetails} from './src/address-details';
export {
  formatAddressForAnalytics,
  getAddressDetailsForAnalytics,
  getDefaultDaasAddressParamsFromEnv,
  getFullAddressDetailsForAnalytics,
  toDoorFields,
} from './src/address-details';
export {
  addDaasAvailabilityListener,
  availabilityEffects,
  isDaasEnabledFromEnv,
  makeSharedDaas,
  setDaasSelectedAddress,
  showDaasFx,
} from './src/api';
export type {CallResult, ClaimOrder} from './src/claim-calls';
export {
  approveClaim,
  CreatedClaimSchema,
  continueCallInBackground,
  makeOpenNewClaimEffect,
  offerClaim,
  openClaim,
  withHouseName,
} from './src/claim-calls';
export {
  DAAS_CLAIM_COMMENT,
  DAAS_CLAIM_INFO,
  DAAS_V2_CLAIM_HISTORY,
  DAAS_V2_CLAIM_INFO,
  FROM_ORDER_HISTORY,
} from './src/claim-ids';
export {claimMsgs, makeAskRequestContactsMsg, makeSelectAddressMsg} from './src/claim-messages';
export {
  BOTTOM_SHEET_HANDLE_HEIGHT,
  CACHE_REPEAT_CLAIM_TTL_MS,
  CLAIM_RELOAD_INTERVAL_MS,
  MS_IN_SEC,
  POSTORDERING_TOP_PADDING,
} from './src/constants';
export {readContactPhone} from './src/contacts';
export {clearPoints, fillPoints} from './src/fill-points';
export type {AddedCard, DaasAnalytics} from './src/ids';
export {
  DAAS_CHECKOUT,
  DAAS_MAP,
  DAAS_NEW_CARD_ADDING,
  DAAS_ONBOARDING,
  DAAS_V2_CHECKOUT,
  DAAS_V2_MAIN,
  DAAS_V2_SELECT_POINT,
  daas,
} from './src/ids';
export {getDistanceLimit} from './src/limits';
export type {Msg as DaasMsg} from './src/messages';
export {
  makeChangeFormItemMsg,
  makeDaasClosedMsg,
  makePaymentToolPressedMsg,
  makeShowDaasOnboardingMsg,
  msgs as daasMsgs,
} from './src/messages';
export {AUTO_ONBOARDING, MAN_ONBOARDING} from './src/onboarding';
export {getFullAddress, getPlaceName, makeRoutePoint} from './src/points';
export type {
  CheckoutOption,
  DaasAddress,
  PathData,
  PointData,
  PointFields,
  PointTarget,
} from './src/records';
export {
  PathDTOSchema,
  PointDataSchema,
  PointFieldsSchema,
  PointSchema,
  PointTargetSchema,
  SlotsDTOSchema,
  ZoneDTOSchema,
} from './src/records';
export {
  backoff,
  extractResponse,
  extractStatus,
  getExtra,
  getTimeRange,
  isMaxRequestsError,
  MAX_RETRIES,
  toDate,
} from './src/requests';
export {PaymentToolsHttpSchema} from './src/server';
export {makeShowDaasUnavailableEffect} from './src/show';
export type {State as DaasState, Validation} from './src/state';
export {t, tMap} from './src/texts';
export {getDeliveryTime, getPickupTime, toServiceTime} from './src/times';
