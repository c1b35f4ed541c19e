export {
  cachePreloaderPublicApi,
  instanceModuleId,
  makeSpawnCachePreloader,
  moduleId,
  spawnCachePreloader,
} from './src/api';
export {makeLoadShelves} from './src/load-shelves';
