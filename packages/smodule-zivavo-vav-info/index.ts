export {
  getZivavoVavUri,
  instanceModuleId,
  makeSharedZivavoVavInfo,
  moduleId,
  spawnZivavoVavInfoModule,
} from './src/api';
