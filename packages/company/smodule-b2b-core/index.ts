export type {PublicState} from './src/api';
export {
  EventType,
  getSelectedCompanyIdFromEnv,
  getSelectedCompanyIdFromStateProvider,
  getUserHasCompaniesFromEnv,
  instanceModuleId,
  publicB2BCoreApi,
} from './src/api';
