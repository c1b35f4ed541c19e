export {
  getOptionsFromEnv,
  makeSpawnOptionsRepository,
  publicOptionsRepositoryApi,
  spawnOptionsRepository,
  subscribeAnonynousID,
} from './src/api';
export {ANONYMOUS_UUID_PLACEHOLDER, instanceModuleId, moduleId} from './src/ids';
export type {Options} from './src/state';
export {EState as EOptionsRepositoryState} from './src/state';
