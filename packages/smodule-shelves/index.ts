export type {PublicState as ShelvesState} from './src/api';
export {
  instanceModuleId,
  instanceModuleId as shelvesInstanceId,
  makeOpenJobOrShelfMsg,
  selectShelvesFromEnv,
  subscribeToShelves,
  trackShowAllClickedEffect,
} from './src/api';
