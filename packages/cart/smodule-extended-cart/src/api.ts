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

/** The first caller also starts the module. */
const send = (...sent: readonly Msg[]): Effects => [extendedCart.start(), ...sent.map(extendedCart.send)];

/** The cart with all its stores, while the cart service is off. Every subscriber receives a result. */
export const publicExternalCartApi = {
  /** Loads the cart. From then on, it follows the current order. */
  startLoadingCart: () => send(msgs.startLoadingExtendedCart()),
  addSubscriberCart: (subscriber: Subscriber) => send(msgs.addSubscriberCart(subscriber)),
  removeSubscriberCart: (moduleId: string): Effects =>
    extendedCart.send(msgs.removeSubscriberCart({moduleId})),
  deleteCluster: (clusterId: string, subscriber: Subscriber) =>
    send(msgs.addSubscriberClusterCart(subscriber), msgs.startDeletingCluster({clusterId})),
  changeCutlery: (rteExtensions: readonly RteExtension[], subscriber: Subscriber) =>
    send(msgs.addSubscriberRTE(subscriber), msgs.startChangingCutlery({rteExtensions})),
  /**
   * Creates an order from these parts of the cart on the server. It is the current order when the response
   * arrives.
   */
  startInitCheckout: (clusterIds: readonly string[], subscriber: Subscriber) =>
    send(msgs.addSubscriberToStartCheckout(subscriber), msgs.startCheckoutInitialization({clusterIds})),
};

/** Returns the current parts of the cart from the server, for code that runs without the cart screen. */
export const fetchClusters = async (): Promise<LegacyExtendedCart['cart']['clusters']> => {
  await syncCurrentOrder().catch(noop);
  const [, cart] = await extendedCart.spawn();
  cart.dispatch(msgs.startLoadingExtendedCart());
  const {data} = await waitUntil(cart, ({type, data: {isRefreshing}}) => type !== 'LOADING' && !isRefreshing);
  return data.cart?.cart.clusters ?? [];
};

export const stockChangesModalPublicApi = {
  /** Shows which products have run out since they were added to the cart. */
  openModal: (params: ScreenParams<'CART_STOCK_CHANGES_SCREEN'>): Effects =>
    makeNavigateEffect({name: 'CART_STOCK_CHANGES_SCREEN', params}),
};
