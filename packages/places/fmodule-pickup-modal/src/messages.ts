import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';

export const msgs = m.messages(
  {CLOSE_MODAL: m.payload('void'), GO_TO_SELECT_STORES: m.payload('void')},
  'fmodule-pickup-modal',
);
export type Msg = MessageOf<typeof msgs>;

export const EMsgType = {
  CLOSE_MODAL: msgs.CLOSE_MODAL.type,
  GO_TO_SELECT_STORES: msgs.GO_TO_SELECT_STORES.type,
} as const;

export const closeModal = msgs.CLOSE_MODAL();
export const goToSelectStores = msgs.GO_TO_SELECT_STORES();
