export type {Msg as MultiretailerCatalogMsg} from './src/catalog/messages';
export {msgs as multiretailerCatalogMsgs} from './src/catalog/messages';
export type {State as MultiretailerCatalogState} from './src/catalog/state';
export {catalogSelector, makeInitialState, updateTaxons} from './src/catalog/state';
export {multiretailerCatalog} from './src/ids';
