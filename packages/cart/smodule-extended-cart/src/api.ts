import type {LegacyExtendedCart, RteExtension} from '@lmco/cart-service';
import type {Effects} from '@lmco/core-runtime';
import {waitUntil} from '@lmco/core-runtime';
import {noop} from '@lmco/core-utils';
import {syncCurrentOrder} from '@lmco/smodule-current-order';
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

/** The stores' parts of it as the service has them now, for who begins without a cart's page. */
export const fetchClusters = async (): Promise<LegacyExtendedCart['cart']['clusters']> => {
  await syncCurrentOrder().catch(noop);
  const [, cart] = await extendedCart.spawn();
  cart.dispatch(msgs.startLoadingExtendedCart());
  const {data} = await waitUntil(cart, ({type, data: {isRefreshing}}) => type !== 'LOADING' && !isRefreshing);
  return data.cart?.cart.clusters ?? [];
};

export const stockChangesModalPublicApi = {
  /** Shows what has run out since it was put into the cart. */
  openModal: (params: ScreenParams<'CART_STOCK_CHANGES_SCREEN'>): Effects =>
    makeNavigateEffect({name: 'CART_STOCK_CHANGES_SCREEN', params}),
};
