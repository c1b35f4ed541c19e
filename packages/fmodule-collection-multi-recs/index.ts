export type {WithProductsState} from './src/list-updates';
export {adultUpdate, favoritesUpdate} from './src/list-updates';
export type {Msg} from './src/messages';
export {msgs} from './src/messages';
