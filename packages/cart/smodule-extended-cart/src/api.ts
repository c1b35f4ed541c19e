import type {RteExtension} from '@lmco/cart-service';
import type {Effects} from '@lmco/core-runtime';
import type {ScreenParams} from '@lmco/smodule-navigation';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import {extendedCart} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {Subscriber} from './state';

/** Whoever needs it first also starts it. */
const send = (...sent: readonly Msg[]): Effects => [extendedCart.start(), ...sent.map(extendedCart.send)];

/** The cart with all its stores, while the cart service is off. Every subscriber hears a result. */
export const publicExternalCartApi = {
  /** Loads the cart. From then on it follows the current order. */
  startLoadingCart: () => send(msgs.startLoadingExtendedCart()),
  addSubscriberCart: (subscriber: Subscriber) => send(msgs.addSubscriberCart(subscriber)),
  removeSubscriberCart: (moduleId: string): Effects =>
    extendedCart.send(msgs.removeSubscriberCart({moduleId})),
  deleteCluster: (clusterId: string, subscriber: Subscriber) =>
    send(msgs.addSubscriberClusterCart(subscriber), msgs.startDeletingCluster({clusterId})),
  changeCutlery: (rteExtensions: readonly RteExtension[], subscriber: Subscriber) =>
    send(msgs.addSubscriberRTE(subscriber), msgs.startChangingCutlery({rteExtensions})),
  /** Has the service make an order of these parts of the cart, which is the current one when the answer comes. */
  startInitCheckout: (clusterIds: readonly string[], subscriber: Subscriber) =>
    send(msgs.addSubscriberToStartCheckout(subscriber), msgs.startCheckoutInitialization({clusterIds})),
};

export const stockChangesModalPublicApi = {
  /** Shows what has run out since it was put into the cart. */
  openModal: (params: ScreenParams<'CART_STOCK_CHANGES_SCREEN'>): Effects =>
    makeNavigateEffect({name: 'CART_STOCK_CHANGES_SCREEN', params}),
};
