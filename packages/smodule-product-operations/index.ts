export type {AddedParams, RemovedParams, RequestSentParams} from './src/analytics-params';
export {makeProductOperation, publicProductOperationApi, spawnProductOperation} from './src/api';
export type {ChangedItem, ItemsNews} from './src/effects';
export {makeWatchCartItemsEffect} from './src/effects';
export {checkIfProductExists, getPacks} from './src/engine';
export {instanceModuleId} from './src/ids';
export {createProductOperationsModule} from './src/model/model';
