export {
  makeSharedFavoritesAnnouncementDots,
  publicFavoritesAnnouncementDotsApi,
  spawnFavoritesAnnouncementDots,
} from './src/api';
export type {PublicState} from './src/ids';
export {favoritesDotsInstanceModuleId, favoritesDotsModuleId} from './src/ids';
