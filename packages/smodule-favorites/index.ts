export type {FavoritesTab} from './src/api';
export {
  cartEffectMsgs,
  getFavoritesFromEnv,
  getValueByTab,
  instanceModuleId,
  publicFavoritesApi,
} from './src/api';
