export {ELoginSource, ELoginType} from '@lmco/smodule-analytics';
export {publicAuthorizationApi, spawn} from './src/api';
export {
  authImage,
  DEFAULT_CODE_LENGTH,
  DEFAULT_RESEND_TIMEOUT,
  EAuthProvider,
  EOptionIds,
  PHONE_NUMBER_MASK,
  phoneInputParams,
  WRONG_SMS_CODE_STATUS,
} from './src/constants';
export {
  getAuthorizationFailedEffect,
  getErrorHumanMessage,
  makeNavigateToB2BRegistrationEffect,
} from './src/effects';
export {handleCoordinatorStarted} from './src/hand-over';
export {
  AUTH_BY_PHONE_SCREEN,
  AUTHORIZATION_SCREEN,
  AUTHORIZATION_SCREENS,
  instanceModuleId,
  moduleId,
  PHONE_CONFIRMATION_SCREEN,
  PHONE_SMS_CONFIRMATION_SCREEN,
  SAVINGS_AUTH_MODAL,
  SMS_CONFIRMATION_SCREEN,
} from './src/ids';
export {
  analyticsEffects,
  ELoginType as ELoginAnalyticsType,
  getUserInfoAnalyticParams,
  loginErrorAnalyticsHelpers,
  loginEventsCreator,
} from './src/login-analytics';
export {checkPhoneValid, maskPhoneNumber} from './src/phone';
export type {LoginNotes, LoginProviders} from './src/providers';
export {loginProviders, regLoginProviders} from './src/providers';
export {
  makeSpanSmsRetriever,
  publicSmsRetrieverApi,
  spawnSMSRetriever,
} from './src/sms-retriever/module';
export type {AuthorizationParams} from './src/state';
export {selectIsB2BSelected} from './src/state';
