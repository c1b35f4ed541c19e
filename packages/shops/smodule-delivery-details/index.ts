export {getDeliveryDetails, getDeliveryDetailsAccessibilityLabel} from './src/bar';
export {
  getIsPickupPointFromStateProvider,
  isBetterSlot,
  isDeliveryForVaraZizirAllowedInTitle,
  isDeliveryForVaraZizirAllowedInValues,
  isDeliveryForVaraZizirValue,
  shouldDisplayDeliveryForVaraZizir,
} from './src/bonus-value';
export {publicTermsChangedApi} from './src/informer/api';
export type {
  PriceInfo,
  ServiceComponent,
  StoreInfo,
  SurgeInfo,
} from './src/modal';
export {
  describePriceComponent,
  getDeliveryDetails as getModalDeliveryDetails,
  getStoreInfo,
  shouldDisplayDeliveryForVaraZizir as shouldDisplayDeliveryForVaraZizirInModal,
} from './src/modal';
export type {
  Closing,
  ClosingSoonLabel,
} from './src/schedule/labels';
export {
  closingSoonLabel,
  closingSoonStatus,
  nextDeliveryLabel,
  openingDateInfo,
  openingDateLabel,
  validateDateString,
} from './src/schedule/labels';
export type {IconType} from './src/shared';
export {
  getBetterSlotText,
  getBetterSlotValues,
  getCartContext,
  getErrorCode,
  getIconType,
  getNewcomerDiscountValue,
  getNextStepText,
  getOverweightValues,
  getPriceRangeText,
  getPriceSteps,
  getSlotText,
  isNewcomerDiscountVisible,
  isReadyState,
  withLocalCart,
} from './src/shared';
export {t} from './src/texts';
