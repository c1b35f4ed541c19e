export type {RaffleBanner, State as RaffleState} from './src/api';
export {
  isRaffleLoadedState,
  makeNavToRaffleLanding,
  makeRaffleBannerViewed,
  publicApi as publicRaffleApi,
  raffleInstanceModuleId,
} from './src/api';
