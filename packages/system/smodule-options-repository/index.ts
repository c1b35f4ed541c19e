export {
  getOptionsFromEnv,
  makeSpawnOptionsRepository,
  publicOptionsRepositoryApi,
  spawnOptionsRepository,
  subscribeAnonynousID,
} from './src/api';
export {instanceModuleId, moduleId} from './src/ids';
export type {Options} from './src/state';
export {EState as EOptionsRepositoryState} from './src/state';
