export {
  getShipmentCardButtonsFromNewApiShipments,
  getShipmentCardButtonsFromOldApiShipments,
} from './src/buttons/buttons';
export {getRepeatButtonData, getShipmentForRepeat} from './src/buttons/repeat';
export {regClaimHistory} from './src/claims';
export {definitionId, ORDER_HISTORY_SCREEN_NAME, spawnOrdersHistoryModule} from './src/ids';
export {makePreviousOrder} from './src/preloaded-previous-order';
