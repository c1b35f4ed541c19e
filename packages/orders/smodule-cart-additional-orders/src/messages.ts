import type {Invoker, MessageOf, RemoveSubscriber} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {MergeRequest, MergerData} from '@lmco/smodule-additional-order';
import type {State} from './state';

export const cartAdditionalOrdersMsgs = m.messages({
  hideAdditionalOrderItem: m.payload<string>(),
  mergeToAdditionalOrder: m.payload<MergeRequest>(),
  mergerDataChanged: m.payload<MergerData>(),
  addSubscriberOnStateChanged: m.payload<Invoker<State>>(),
  removeSubscriberOnStateChanged: m.payload<RemoveSubscriber>(),
});
export type Msg = MessageOf<typeof cartAdditionalOrdersMsgs>;
