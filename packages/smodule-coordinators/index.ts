export {ERROR_SCREEN_NAME} from '@lmco/fmodule-coordinator-error';
export {
  EStateType as EAppCoordinatorState,
  instanceModuleId,
  spawnAppCoordinator,
} from './src/app-coordinator';
export {startAppCoordinator, startStartupCoordinator, waitForStartupFinish} from './src/coordinators';
