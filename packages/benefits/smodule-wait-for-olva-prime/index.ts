export {
  makeSpawnWaitForOlvaPrimeModule,
  publicWaitForOlvaPrimeApi,
  selectIsWaitingOlvaPrimeFromEnv,
  waitForOlvaPrimeId,
} from './src/api';
export {WaitForOlvaPrimeModal} from './src/ids';
export {isWaitingOlvaPrimeSubscription} from './src/state';
