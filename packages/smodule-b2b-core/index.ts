export type {PublicState} from './src/api';
export {
  EventType,
  getSelectedCompanyIdFromEnv,
  getSelectedCompanyIdFromStateProvider,
  instanceModuleId,
  publicB2BCoreApi,
} from './src/api';
