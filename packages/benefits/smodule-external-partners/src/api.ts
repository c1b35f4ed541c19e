import type {Subscriber} from '@lmco/core-runtime';
import {externalPartners, msgs} from './ids';

export const publicExternalPartnersApi = {
  /** The list isn't loaded on startup, so modules that need it must request it. */
  load: () => externalPartners.wake(msgs.LOAD_PARTNERS()),
  /** The message has no data: subscribers read the new state themselves. */
  subscribeOnStateChange: (subscriber: Subscriber) =>
    externalPartners.wake(msgs.SUBSCRIBE_ON_STATE_CHANGE(subscriber)),
  unsubscribeOnStateChange: (moduleId: string) =>
    externalPartners.send(msgs.UNSUBSCRIBE_ON_STATE_CHANGE({moduleId})),
};
