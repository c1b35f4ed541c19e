import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {City} from '@lmco/smodule-pickup-city-select';
import type {PickupStoreSelection} from '@lmco/smodule-pickup-store-select';
import type {PickupStoresAnswer} from './server';

export type PickedStore = {readonly storeId: number};

export const msgs = m.messages({
  CLOSE_MODAL: m.payload('void'),
  GO_TO_MAP: m.payload('void'),
  SELECT_STORE_HANDLER: m.payload<PickedStore>(),
  ADULT_CHECK_COMPLETE: m.payload<{readonly extra: PickedStore}>(),
  FETCH_MORE: m.payload('void'),
  RELOAD: m.payload('void'),
  RECEIVE_STORES: m.payload<HttpAnswer<PickupStoresAnswer, string>>(),
  FINISH_SELECTED_STORE: m.payload<PickupStoreSelection>(),
  /** A store was chosen on the map that this list has opened. */
  SELECTED_ON_MAP: m.payload<{readonly extra: {readonly selectedStore: number}}>(),
  CHANGE_CITY: m.payload('void'),
  CITY_CHANGED: m.payload<City>(),
});
export type Msg = MessageOf<typeof msgs>;

export const MsgType = {
  CLOSE_MODAL: msgs.CLOSE_MODAL.type,
  GO_TO_MAP: msgs.GO_TO_MAP.type,
  SELECT_STORE_HANDLER: msgs.SELECT_STORE_HANDLER.type,
  ADULT_CHECK_COMPLETE: msgs.ADULT_CHECK_COMPLETE.type,
  FETCH_MORE: msgs.FETCH_MORE.type,
  RELOAD: msgs.RELOAD.type,
  RECEIVE_STORES: msgs.RECEIVE_STORES.type,
  FINISH_SELECTED_STORE: msgs.FINISH_SELECTED_STORE.type,
} as const;

export const closeModal = msgs.CLOSE_MODAL();
export const goToMap = msgs.GO_TO_MAP();
export const fetchMore = msgs.FETCH_MORE();
export const reload = msgs.RELOAD();
export const makeStoreSelectHandler = msgs.SELECT_STORE_HANDLER;
