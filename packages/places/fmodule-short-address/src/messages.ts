import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';

export const msgs = m.messages(
  {FINISH_LOADING: m.payload('void'), ADDRESS_PRESS: m.payload('void')},
  '@fmodule-short-address',
);
export type Msg = MessageOf<typeof msgs>;

export const makeAddressPressMsg = msgs.ADDRESS_PRESS;
