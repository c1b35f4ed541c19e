import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {Statistics} from './server';

export const msgs = m.messages({
  DATA_RECEIVED: m.payload<HttpAnswer<Statistics>>(),
  OPEN_LOYALTY: m.payload('void'),
  OPEN_ORDER: m.payload('void'),
  OPEN_PROMOCODES: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

export const makeOpenLoyalty = msgs.OPEN_LOYALTY;
export const makeOpenOrder = msgs.OPEN_ORDER;
