import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {PharmacyRetailers, PickupPlaces} from './server';

export const msgs = m.messages(
  {
    CLOSE_MODAL: m.payload('void'),
    ACCEPT: m.payload('void'),
    RECEIVE_STORES: m.payload<HttpAnswer<PickupPlaces>>(),
    RECEIVE_RETAILERS: m.payload<HttpAnswer<PharmacyRetailers>>(),
  },
  'fmodule-recipe-drug-modal',
);
export type Msg = MessageOf<typeof msgs>;

export const EMsgType = {
  CLOSE_MODAL: msgs.CLOSE_MODAL.type,
  ACCEPT: msgs.ACCEPT.type,
  RECEIVE_STORES: msgs.RECEIVE_STORES.type,
  RECEIVE_RETAILERS: msgs.RECEIVE_RETAILERS.type,
} as const;

export const closeModal = msgs.CLOSE_MODAL();
export const accept = msgs.ACCEPT();
