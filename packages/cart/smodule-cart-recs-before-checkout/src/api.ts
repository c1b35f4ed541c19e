import {makeDisposeEffect} from '@lmco/core-runtime';
import {instanceId, recsBeforeCheckout} from './ids';
import type {GoodsToOrder, OfferQuestion} from './messages';
import {msgs} from './messages';

export const api = {
  spawn: () => recsBeforeCheckout.start(),
  /** Loads recommendations in advance, so that the customer doesn't wait for them. */
  prepare: (goods: GoodsToOrder) => recsBeforeCheckout.send(msgs.prepare(goods)),
  /** A customer who has just seen such a shelf in the cart doesn't get the offer again. */
  reportShelfSeen: (clusterId: string) => recsBeforeCheckout.send(msgs.shelfSeen({clusterId})),
  openModal: (question: OfferQuestion) => recsBeforeCheckout.send(msgs.openModal(question)),
  dispose: () => makeDisposeEffect({instanceModuleId: instanceId}),
};
