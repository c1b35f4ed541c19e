export {
  makeSpawnWaitForOlvaPrimeModule,
  publicWaitForOlvaPrimeApi,
  selectIsWaitingOlvaPrimeFromEnv,
  waitForOlvaPrimeId,
} from './src/api';
export {WaitForOlvaPrimeModal} from './src/ids';
export type {AppliedAttach, AttachQuery} from './src/server';
export {makeAttachPrimeEffect} from './src/server';
export type {WaitState} from './src/state';
export {isWaitingOlvaPrimeSubscription} from './src/state';
