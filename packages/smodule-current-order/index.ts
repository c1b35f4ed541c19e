export type {MoveAnswer} from './src/address';
export {
  getCurrentOrderLastShipAddress,
  getLastShippingAddress,
  getLosses,
  loadShipAddress,
  makeMoveToEffect,
  makeWatchShipAddressEffect,
  moveTo,
  transferOrder,
} from './src/address';
export {
  getCurrentOrderFromEnv,
  getCurrentOrderStateFromEnv,
  makeSharedCurrentOrder,
  publicApi,
} from './src/api';
export {createCompositeId} from './src/composite-id';
export {instId} from './src/ids';
export type {CurrentOrder, State as CurrentOrderState} from './src/state';
