import type {Subscriber} from '@lmco/core-runtime';
import {externalPartners, msgs} from './ids';

export const publicExternalPartnersApi = {
  /** Whoever needs the list asks for it: the start needs none. */
  load: () => externalPartners.wake(msgs.LOAD_PARTNERS()),
  /** The message says only that something has changed: what, is read from the state. */
  subscribeOnStateChange: (subscriber: Subscriber) =>
    externalPartners.wake(msgs.SUBSCRIBE_ON_STATE_CHANGE(subscriber)),
  unsubscribeOnStateChange: (moduleId: string) =>
    externalPartners.send(msgs.UNSUBSCRIBE_ON_STATE_CHANGE({moduleId})),
};
