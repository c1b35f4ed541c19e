import type {Invoker, MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {CHOOSE_HOW_TO_TAKE_ORDER_MODAL, CONFIRMATION_IN_STORE_MODAL, ON_PARKING_MODAL} from './ids';
import type {ArrivalUpdate, ArrivedShipment, Car, SubscriptionKind} from './state';

export type ArrivalKind = 'store' | 'parking';
type ArrivalReport = ArrivedShipment & {readonly kind: ArrivalKind};

export type ArrivalModal =
  typeof CHOOSE_HOW_TO_TAKE_ORDER_MODAL | typeof ON_PARKING_MODAL | typeof CONFIRMATION_IN_STORE_MODAL;

export const msgs = m.messages({
  START_HERE_I_COME: m.payload<ArrivedShipment>(),
  NAVIGATE_TO_CHOOSE_HOW_TAKE_ORDER: m.payload<ArrivedShipment>(),
  NAVIGATE_TO_CONFIRMATION_IN_STORE_MODAL: m.payload('void'),
  NAVIGATE_TO_ON_PARKING_MODAL: m.payload('void'),
  CHOOSE_DRIVE_IN: m.payload('void'),
  SAVE_CAR_DATA: m.payload<Car>(),
  START_DRIVE_IN: m.payload('void'),
  /** The current orders. What is stored about other orders, or about an earlier state, is removed. */
  HERE_I_COME_SYNC_STATE: m.payload<readonly ArrivedShipment[]>(),
  REFRESH_DATES: m.payload('void'),
  ADD_SUBSCRIBER: m.payload<{readonly type: SubscriptionKind; readonly invoker: Invoker<ArrivalUpdate>}>(),
  REMOVE_SUBSCRIBER: m.payload<{readonly type: SubscriptionKind; readonly moduleId: string}>(),
  GO_BACK: m.payload('void'),

  OPEN_MODAL: m.payload<{readonly name: ArrivalModal}>(),
  ARRIVAL_REPORTED: m.payload<HttpAnswer<unknown, ArrivalReport>>(),
  CACHED_STATE_LOADED: m.payload<StoredText>(),
  customerLeft: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

export const makeStartHereIComeMsg = msgs.START_HERE_I_COME;
export const makeNavigateToChooseHowToTakeOrderMsg = msgs.NAVIGATE_TO_CHOOSE_HOW_TAKE_ORDER;
export const makeNavigateToConfirmationInStoreModalMsg = msgs.NAVIGATE_TO_CONFIRMATION_IN_STORE_MODAL;
export const makeNavigateToOnParkingModal = msgs.NAVIGATE_TO_ON_PARKING_MODAL;
export const makeChooseDriveInMsg = msgs.CHOOSE_DRIVE_IN;
export const makeSaveCarDataMsg = msgs.SAVE_CAR_DATA;
export const makeStartDriveInMsg = msgs.START_DRIVE_IN;
export const makeHereIComeSyncStateMsg = msgs.HERE_I_COME_SYNC_STATE;
export const makeRefreshDatesMsg = msgs.REFRESH_DATES;
export const makeAddSubscriberMsg = msgs.ADD_SUBSCRIBER;
export const makeRemoveSubscriberMsg = msgs.REMOVE_SUBSCRIBER;
export const makeGoBack = msgs.GO_BACK();
