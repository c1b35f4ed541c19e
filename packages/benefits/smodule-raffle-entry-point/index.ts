export {makeSharedRaffle, publicApi as publicRaffleApi} from './src/api';
export {raffleInstanceModuleId} from './src/ids';
export {makeNavToRaffleLanding, makeRaffleBannerViewed} from './src/messages';
export type {RaffleBanner} from './src/server';
export type {RaffleState} from './src/state';
export {isRaffleLoadedState} from './src/state';
