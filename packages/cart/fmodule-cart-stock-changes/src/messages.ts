import type {MessageOf} from '@lmco/core-runtime';
import {e, m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {ChangedItem} from './items';
import type {FixedItems} from './server';

export const msgs = m.messages({
  /** Closed by the button, the cross or a swipe. */
  closed: m.payload('void'),
  itemsWritten: m.payload<{readonly hasRefusals: boolean}>(),
  batchAnswered: m.payload<HttpAnswer<FixedItems>>(),
});
export type Msg = MessageOf<typeof msgs>;

export const effectMsgs = e.effects(
  {awaitWrites: e.payload<{readonly items: readonly ChangedItem[]; readonly resultMsg: string}>()},
  'fmodule-cart-stock-changes/effects',
);
