export type {FavoritesTab} from './src/api';
export {cartEffectMsgs, getValueByTab, instanceModuleId, publicFavoritesApi} from './src/api';
