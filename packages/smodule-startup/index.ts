export {getStartupModule, isMapScreenShow, setMapScreenShown, spawnStartupModule} from './src/api';
export {makeSyncDataEffect} from './src/effects';
export {tellStartupFinished, waitForStartupFinish} from './src/finish';
export {instanceModuleId, moduleId, uniqId} from './src/ids';
export {EMsgType, makeHandleStartupMsg, makeNavigationReadyMsg, makeServicesSettledMsg} from './src/messages';
export {EAppStage} from './src/stages';
export type {State as StartupState, SyncResult} from './src/state';
export {EStateType as EStartupStateType} from './src/state';
