import type {MessageOf, RemoveSubscriber, Subscriber} from '@lmco/core-runtime';
import {ERROR_NOTIFY_SUBSCRIBER, lateModule, m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {ExternalPartnerService, ExternalPartnersAnswer} from './server';

export const msgs = m.messages({
  LOAD_PARTNERS: m.payload('void'),
  PARTNERS_RECEIVED: m.payload<HttpAnswer<ExternalPartnersAnswer>>(),
  authChanged: m.payload<boolean>(),
  SUBSCRIBE_ON_STATE_CHANGE: m.payload<Subscriber>(),
  UNSUBSCRIBE_ON_STATE_CHANGE: m.payload<RemoveSubscriber>(),
  [ERROR_NOTIFY_SUBSCRIBER]: m.payload<RemoveSubscriber>(),
});
export type Msg = MessageOf<typeof msgs>;

export type State = {
  /** "INIT" again if the first request has failed. */
  readonly type: 'INIT' | 'LOADING' | 'LOADED';
  readonly services?: readonly ExternalPartnerService[] | undefined;
  readonly subscribers: readonly Subscriber[];
};

/** Partner services that offer something to our customers. The paid subscription is one of them. */
export const externalPartners = lateModule<Msg, State>('external-partners', 'smodule');
