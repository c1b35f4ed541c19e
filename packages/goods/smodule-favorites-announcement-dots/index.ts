export {
  makeSharedFavoritesAnnouncementDots,
  publicFavoritesAnnouncementDotsApi,
  spawnFavoritesAnnouncementDots,
} from './src/api';
export {favoritesDotsInstanceModuleId, favoritesDotsModuleId} from './src/ids';
