export type {PublicState} from './src/api';
export {EventType, getSelectedCompanyIdFromEnv, instanceModuleId, publicB2BCoreApi} from './src/api';
