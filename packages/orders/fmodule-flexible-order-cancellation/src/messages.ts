import type {Invoker, MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {OrderCancellationAnswer, ReasonId} from './server';

export type CancelRequest = {
  /** The screen that began it. */
  readonly instanceId: string;
  readonly invoker: Invoker<undefined> | undefined;
};
export type CancelAnswer = HttpAnswer<unknown, CancelRequest>;

export const msgs = m.messages({
  fetchReasonList: m.payload('void'),
  chooseReason: m.payload<ReasonId>(),
  handleCommentChange: m.payload<string>(),
  cancelOrder: m.payload('void'),
  openOferta: m.payload('void'),
  goBack: m.payload('void'),

  reasonListLoaded: m.payload<HttpAnswer<OrderCancellationAnswer>>(),
  orderCancelled: m.payload<CancelAnswer>(),
});
export type Msg = MessageOf<typeof msgs>;

export const endingMsgs = m.messages({answered: m.payload<CancelAnswer>()});
export type EndingMsg = MessageOf<typeof endingMsgs>;
