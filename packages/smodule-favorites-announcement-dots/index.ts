export type {PublicState} from './src/api';
export {favoritesDotsInstanceModuleId, publicFavoritesAnnouncementDotsApi} from './src/api';
