import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {BrandPageAnswer} from './server';

export const msgs = m.messages({
  RECEIVE_BRAND_PAGE: m.payload<HttpAnswer<BrandPageAnswer>>(),
  BRAND_PAGE_VIEWED: m.payload('void'),
  GO_BACK: m.payload('void'),
  REFRESH: m.payload('void'),
  AGREEMENT_LINK_PRESSED: m.payload('void'),
  /** The customer has pressed the reward of a task. */
  PROMOTION_PRESSED: m.payload<{readonly promocode: string}>(),
  /** Whether the customer is signed in now. */
  authChanged: m.payload<boolean>(),
});
export type Msg = MessageOf<typeof msgs>;
