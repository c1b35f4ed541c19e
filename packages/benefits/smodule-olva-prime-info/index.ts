export {makeSpawnOlvaPrimeInfoModule, olvaPrimeInfoInstanceModuleId, publicOlvaPrimeInfoApi} from './src/api';
export {createOlvaPrimeInfoContainer} from './src/container';
export {readOlvaPrimeInfo, selectIsOlvaPrimeSubscriptionActiveFromEnv} from './src/selectors';
export type {OlvaPrimePublicState} from './src/state';
