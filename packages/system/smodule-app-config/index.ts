export {
  getAppConfig,
  getAppConfigFromEnv,
  getAppConfigModule,
  getFullConfig,
  getIsAppConfigAvailable,
  instanceModuleId,
  moduleId,
  spawnAppConfigModule,
} from './src/api';
export type {HandledBanner} from './src/links';
export {
  getB2BRegistrationBenefits,
  getBannersFromAppConfig,
  getCourierLinkFromAppConfig,
  getOfferLink,
  getPrivacyTermsLink,
  getReferralLinkFromAppConfig,
  getReservePolicyLink,
  getSharedAddressesLink,
  getVersionInfo,
  getWebviewWhiteList,
  HANDLED_BANNERS,
} from './src/links';
export {smoduleAppConfigMsgs} from './src/messages';
export {makeProvideEnv} from './src/provide-env';
export type {RemoteConfig} from './src/server';
export {
  isFailure,
  isReady,
  makeFailureState,
  makeLoadingState,
  makeReadyState,
  StateType,
} from './src/state';
export {makeSharedAppConfig, overrideAppConfig} from './src/tasks';
