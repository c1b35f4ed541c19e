export {getPickupState, pickupUserCheckerApi, spawnPickupUserCheckerModule} from './src/api';
export {instanceModuleId, moduleId, PICKUP_USER_CHECKER, uniqId} from './src/ids';
export type {PickupAnswer} from './src/messages';
export {
  changedShippingTypeMsg,
  navigateToCheckerMsg,
  onCartConfirmationShowedMsg,
  pickupConfirmationCanceledMsg,
  pickupConfirmationConfirmedMsg,
} from './src/messages';
