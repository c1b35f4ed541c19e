export type {HandledBanner} from './src/api';
export {
  getAppConfig,
  getAppConfigFromEnv,
  getAppConfigModule,
  getB2BRegistrationBenefits,
  getBannersFromAppConfig,
  getCourierLinkFromAppConfig,
  getFullConfig,
  getIsAppConfigAvailable,
  getOfferLink,
  getPrivacyTermsLink,
  getReferralLinkFromAppConfig,
  getReservePolicyLink,
  getVersionInfo,
  getWebviewWhiteList,
  HANDLED_BANNERS,
  instanceModuleId,
  moduleId,
  spawnAppConfigModule,
} from './src/api';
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
