export {
  bootstrapStoreScreenForAddress,
  instanceModuleId,
  makeSpawnStoreScreenBootstrap,
  publicStoreScreenBootstrapApi,
  storeScreenBootstrapModuleId,
} from './src/api';
export type {SpawnExtra, SpawnResult, Submodule} from './src/submodules';
export {regStoreScreenSubmodule} from './src/submodules';
