export {
  hereIComeButtonClicked,
  hereIComeInfoCarModalViewed,
  hereIComeSelectMethodPickupModalViewedButtonClicked,
} from './src/analytics';
export {publicHereIComeApi, spawnHereIComeModule} from './src/api';
export {
  CHOOSE_HOW_TO_TAKE_ORDER_MODAL,
  CONFIRMATION_IN_STORE_MODAL,
  instanceModuleId,
  moduleId,
  NAVIGATION_DELAY,
  ON_PARKING_MODAL,
  uniqId,
  WE_WILL_GIVE_ORDER_IN_PARKING_LOT,
  WE_WILL_GIVE_ORDER_IN_STORE_MODAL,
} from './src/ids';
export {
  makeAddSubscriberMsg,
  makeChooseDriveInMsg,
  makeGoBack,
  makeHereIComeSyncStateMsg,
  makeNavigateToChooseHowToTakeOrderMsg,
  makeNavigateToConfirmationInStoreModalMsg,
  makeNavigateToOnParkingModal,
  makeRefreshDatesMsg,
  makeRemoveSubscriberMsg,
  makeSaveCarDataMsg,
  makeStartDriveInMsg,
  makeStartHereIComeMsg,
} from './src/messages';
export {shouldAbletoPress} from './src/press-rules';
export type {Car} from './src/state';
export {buttonItemParamsSelector, buttonItemStateSelector} from './src/state';
