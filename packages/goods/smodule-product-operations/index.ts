export {makeCurrentOrderReadyState} from '@lmco/smodule-current-order';
export {changePacks, makeProductOperation, publicProductOperationApi, spawnProductOperation} from './src/api';
export {describeAgeCheck} from './src/checks';
export type {CartItemsUpdate} from './src/effects';
export {makeWatchCartItemsEffect} from './src/effects';
export {wouldEndPickup} from './src/ends-pickup';
export {
  checkIfProductExists,
  findLine,
  getChosenTotal,
  getLinePacks,
  getPacks,
  isForPickup,
} from './src/engine';
export {events as productEvents} from './src/events';
export {instanceModuleId} from './src/ids';
export {removeOne, setPacks} from './src/model/actions';
export {createProductOperationsModule} from './src/model/model';
export type {State as ProductOperationsState} from './src/model/state';
export {toProductOrDishPage} from './src/open-product';
export {
  createLineItemByProductId,
  createLineItemsByProductId,
  getCurrentOrderEntityByOptions,
} from './src/order-lines';
