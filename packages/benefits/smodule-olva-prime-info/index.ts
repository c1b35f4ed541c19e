export {makeSpawnOlvaPrimeInfoModule, olvaPrimeInfoInstanceModuleId, publicOlvaPrimeInfoApi} from './src/api';
export {readOlvaPrimeInfo, selectIsOlvaPrimeSubscriptionActiveFromEnv} from './src/selectors';
export type {OlvaPrimePublicState} from './src/state';
