export type {DeliveryDetailsRecord, DetailsTitle, DetailsValue} from './src/bar';
export {getDeliveryDetails, getDeliveryDetailsAccessibilityLabel} from './src/bar';
export type {BonusFixedPrice, BonusPriceRange, BonusValue} from './src/bonus-value';
export {
  getIsPickupPointFromStateProvider,
  isBetterSlot,
  isDeliveryForVaraZizirAllowedInTitle,
  isDeliveryForVaraZizirAllowedInValues,
  isDeliveryForVaraZizirValue,
  shouldDisplayDeliveryForVaraZizir,
} from './src/bonus-value';
export {publicTermsChangedApi} from './src/informer/api';
export {t as tTermsChanged} from './src/informer/texts';
export type {
  ModalDeliveryDetails,
  PriceComponent,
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
  NextDeliveryLabel,
  OpeningDateInfo,
  OpeningDateLabel,
} from './src/schedule/labels';
export {
  closingSoonLabel,
  closingSoonStatus,
  nextDeliveryLabel,
  openingDateInfo,
  openingDateLabel,
  validateDateString,
} from './src/schedule/labels';
export type {CartContext, ErrorCode, IconType} from './src/shared';
export {
  atCart,
  getBetterSlotText,
  getBetterSlotValues,
  getCartContext,
  getErrorCode,
  getIconType,
  getNewcomerDiscountValue,
  getNextStepText,
  getOverweightValues,
  getPriceRangeText,
  getSlotText,
  isNewcomerDiscountVisible,
  isReadyState,
} from './src/shared';
export {t} from './src/texts';
