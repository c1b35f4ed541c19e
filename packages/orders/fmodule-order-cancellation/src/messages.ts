import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {CancellationReason, CancellationReasonsAnswer} from './server';

export const msgs = m.messages({
  getReasonsList: m.payload<HttpAnswer<CancellationReasonsAnswer>>(),
  goBack: m.payload('void'),
  cancelOrder: m.payload('void'),
  navigateToCommentScreen: m.payload('void'),
  setComment: m.payload<string>(),
  setReasonId: m.payload<CancellationReason>(),
  cancelOrderResponse: m.payload<HttpAnswer>(),
  /** The customer retries because the reasons couldn't be loaded. */
  reload: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
