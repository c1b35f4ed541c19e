import type {AnswerType, Invoker, MessageOf, SpawnAnswer} from '@lmco/core-runtime';
import {lateModule, m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {VisitEnd} from '../client/effects';
import {MODULE_IDS} from '../ids';
import type {AttachAnswer} from './server';

export type StartParams = {
  /** The entry point for analytics. */
  readonly source?: string;
  /** Whether the customer links the bank's id to get the subscription. */
  readonly isForPrime?: boolean;
  readonly promoTermsAccepted?: boolean;
};

export type State = {
  readonly data: {
    readonly analyticsParams: {readonly source?: string};
    readonly isForPrime: boolean;
    readonly isLoading: boolean;
    readonly subscribers: readonly Invoker<undefined>[];
  };
};

/** Data of the confirmation dialog. */
export type OlvaAttachData = {readonly text: string};

export const msgs = m.messages({
  startAttach: m.payload<StartParams>(),
  successLogin: m.payload('void'),
  /** Whether the step at the bank is running. */
  loadingSaving: m.payload<boolean>(),
  codeReceived: m.payload<VisitEnd>(),
  performFetchFinish: m.payload<HttpAnswer<AttachAnswer>>(),
  confirmAttach: m.payload<unknown>(),
  confirmActionFinish: m.payload<HttpAnswer>(),
  cancelAttach: m.payload<unknown>(),
  finish: m.payload('void'),
  subscribe: m.payload<Invoker<undefined>>(),
  unsubscribe: m.payload<{readonly moduleId: string}>(),
});
export type Msg = MessageOf<typeof msgs>;

export const bankAttachment = lateModule<Msg, State>(MODULE_IDS.attach, 'smodule');
export const instanceModuleId = bankAttachment.id;

export const publicOlvaAttachApi = {
  spawn: ({resultMsg}: {readonly resultMsg?: AnswerType<SpawnAnswer<undefined>>}) =>
    bankAttachment.start({resultMsg, extra: undefined}),
  /** Notifies the subscriber whenever the flow ends, with or without success. */
  subscribe: (invoker: Invoker<undefined>) => bankAttachment.send(msgs.subscribe(invoker)),
  unsubscribe: (subscriberId: string) => bankAttachment.send(msgs.unsubscribe({moduleId: subscriberId})),
  startAttach: (params: StartParams) => bankAttachment.send(msgs.startAttach(params)),
  notifySubscribers: () => bankAttachment.send(msgs.finish()),
};
