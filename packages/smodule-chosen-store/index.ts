export type {ChosenStore, PublicState} from './src/api';
export {
  getChosenStoreFromEnv,
  getChosenStoreIdFromEnv,
  instanceModuleId,
  publicChosenStoreApi,
} from './src/api';
