import {makeDisposeEffect} from '@lmco/core-runtime';
import {instanceId, recsBeforeCheckout} from './ids';
import type {OfferQuestion, OfferSubject} from './messages';
import {msgs} from './messages';

export const api = {
  spawn: () => recsBeforeCheckout.start(),
  /** Asks for recommendations ahead, so that nobody waits for them. */
  prepare: (subject: OfferSubject) => recsBeforeCheckout.send(msgs.prepare(subject)),
  /** Who has just seen such a shelf in the cart isn't asked once more. */
  tellShelfSeen: (clusterId: string) => recsBeforeCheckout.send(msgs.shelfSeen({clusterId})),
  openModal: (question: OfferQuestion) => recsBeforeCheckout.send(msgs.openModal(question)),
  dispose: () => makeDisposeEffect({instanceModuleId: instanceId}),
};
