export {
  makeSpawnWaitForOlvaPrimeModule,
  publicWaitForOlvaPrimeApi,
  selectIsWaitingOlvaPrimeFromEnv,
  waitForOlvaPrimeId,
} from './src/api';
export {WaitForOlvaPrimeModal} from './src/ids';
export type {WaitState} from './src/state';
export {isWaitingOlvaPrimeSubscription} from './src/state';
