import type {AnswerType, Invoker, MessageOf} from '@lmco/core-runtime';
import {e, m} from '@lmco/core-runtime';

export const msgs = m.messages({
  READY: m.payload('void'),
  GET_HASH: m.payload<Invoker<string | null>>(),
  HASH_RECEIVED: m.payload<{
    readonly static: Invoker<string | null>;
    readonly subMsg: {readonly data: string | null};
  }>(),
  ADD_SUBSCRIBE: m.payload<Invoker<string>>(),
  REMOVE_SUBSCRIBE: m.payload<{readonly moduleId: string}>(),
  GET_DATA_FROM_SUBSCRIBER: m.payload<{readonly msg: string}>(),
});
export type Msg = MessageOf<typeof msgs>;

export const EMsgType = {
  READY: msgs.READY.type,
  GET_HASH: msgs.GET_HASH.type,
  ADD_SUBSCRIBE: msgs.ADD_SUBSCRIBE.type,
  REMOVE_SUBSCRIBE: msgs.REMOVE_SUBSCRIBE.type,
  GET_DATA_FROM_SUBSCRIBER: msgs.GET_DATA_FROM_SUBSCRIBER.type,
} as const;

/** Effects for reading SMS messages on the phone. Their data is the message type for the answer. */
export const effects = e.effects(
  {
    createSMSRetriever: e.payload<AnswerType<unknown>>(),
    addSubscriber: e.payload<AnswerType<{readonly msg: string}>>(),
    unSubscribe: e.payload('void'),
    getHash: e.payload<AnswerType<string | null>>(),
  },
  'effects-sms-retriever',
);

export const makeCreateSMSRetrieverEffect = effects.createSMSRetriever;
export const makeAddSubscribeSMSRetriever = effects.addSubscriber;
export const makeUnSubscribeSMSRetriever = effects.unSubscribe;
export const makeGetHash = effects.getHash;
