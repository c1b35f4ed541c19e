export {
  deprecatedPublicB2bCoreApi,
  getUserHasCompaniesFromEnv,
  makeSharedB2BCore,
  publicB2BCoreApi,
  spawnB2BCoreModule,
} from './src/api';
export type {B2BCompany} from './src/company';
export {mapCompanies} from './src/company';
export {getErrorHumanMessage, isCompanyAccessLost} from './src/errors';
export {b2bEvents, b2bEventsCreator} from './src/events';
export {
  AuthorizationType,
  B2B_COMPANIES_SCREENS,
  EPurposeOfOrder,
  EventType,
  instanceModuleId,
  moduleId,
  PERSONAL_ID,
  SelectScenarioSource,
  uniqId,
} from './src/ids';
export {
  getCompaniesStateTypeFromStateProvider,
  getCompany,
  getIsOrderPayerSavingFromEnv,
  getIsPayerChosenByCustomer,
  getIsPayerRolledBack,
  getNextPayerId,
  getOrderPayerId,
  getPayerId,
  getSelectedCompanyFromEnv,
  getSelectedCompanyFromStateProvider,
  getSelectedCompanyIdFromEnv,
  getSelectedCompanyIdFromState,
  getSelectedCompanyIdFromStateProvider,
  isOrderPayerShown,
} from './src/selected-company';
export type {CompaniesAnswer} from './src/server';
export {CompaniesHttpSchema} from './src/server';
export type {B2BCorePublicState} from './src/state';
