export {
  makeOpenHowToLinkEffect,
  makeOpenRegistrationMarketingAgreementLinkEffect,
  makeOpenRegistrationPersonalAgreementLinkEffect,
  makeOpenRegistrationPersonalDataProcessingLinkEffect,
  makeSharedOlvaLoyaltyInfo,
  olvaLoyaltyInfoModuleId,
  publicApiOlvaLoyaltyInfo,
} from './src/api';
export {
  getLoyaltyInfoTexts,
  isOlvaLoyaltyInfoLoading,
  readOlvaLoyaltyInfo,
  selectRegistrationNotification,
  selectStateData,
} from './src/selectors';
export type {OlvaLoyaltyStatusInfo} from './src/server';
