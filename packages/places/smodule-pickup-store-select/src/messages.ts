import type {MessageOf, Result} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {FoundGoods} from './server';
import type {Selection} from './state';

/** The selection that a response belongs to. */
export type SelectionPayload = {readonly extra: {readonly selection: number}};

export const msgs = m.messages({
  SELECT_PICKUP_STORE: m.payload<Selection>(),
  ADULT_CHECK_COMPLETE: m.payload<SelectionPayload>(),
  ADULT_CHECK_REJECTED: m.payload<SelectionPayload>(),
  goodsFound: m.payload<HttpAnswer<FoundGoods, SelectionPayload['extra']>>(),
  COMMIT_PICKUP_STORE_SELECTION: m.payload<Result<unknown, unknown>>(),
  FINISH_SELECTING_PICKUP_STORE: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

export const makeSelectPickupStoreMsg = msgs.SELECT_PICKUP_STORE;
