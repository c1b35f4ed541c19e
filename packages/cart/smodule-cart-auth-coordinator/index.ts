export type {CheckoutButtonClicked} from './src/analytics';
export {cartEventCreator, ECartType, EIsCheckoutFaultBy} from './src/analytics';
export {cartAuthCoordinatorPublicApi, selectAwaitedOrder} from './src/api';
export {getCartAuthCoordinatorDeps, setCartAuthCoordinatorDeps} from './src/deps';
export {instanceModuleId, moduleDefId, spawnCartAuthCoordinator} from './src/ids';
export {msgs} from './src/messages';
export type {ProceedResult} from './src/state';
export type {Validation} from './src/validate-order';
export {validateOrderDCS} from './src/validate-order';
