export {
  bootstrapStoreScreenForAddress,
  instanceModuleId,
  makeSpawnStoreScreenBootstrap,
  publicStoreScreenBootstrapApi,
  storeScreenBootstrapModuleId,
} from './src/api';
export type {SpawnResultRequest} from './src/state';
export type {SpawnExtra, SpawnResult, Submodule, SubmoduleName} from './src/submodules';
export {regStoreScreenSubmodule} from './src/submodules';
