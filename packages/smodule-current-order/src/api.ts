import {CartService} from '@lmco/cart-service';
import type {Effects, Env, StateSource} from '@lmco/core-runtime';
import {none, waitUntil} from '@lmco/core-runtime';
import {currentOrder, instId} from './ids';
import {msgs} from './messages';
import type {CurrentOrder, State} from './state';

export const publicApi = {
  /** Tells the module of changes of the order, with the type of the message that brought them. */
  subscribeOrder: (moduleId: string, resultMsg: string) =>
    currentOrder.send(msgs.SUBSCRIBE_ORDER({moduleId, resultMsg})),
  removeSubscribeOrder: (moduleId: string) => currentOrder.send(msgs.REMOVE_SUBSCRIBE_ORDER({moduleId})),
  subscribeShipment: (moduleId: string, resultMsg: string) =>
    currentOrder.send(msgs.SUBSCRIBE_SHIPMENT({moduleId, resultMsg})),
  // Awaits its feature: smodule-current-order itself. Until there is an order nothing of it changes.
  /** Tells of every line that the service has noted, with its `storeId`. */
  subscribeRecieveLineItems: (_moduleId: string, _resultMsg: string): Effects => none(),
  /** Tells of every shipment that the service has deleted, with its `storeId`. */
  subscribeReceiveDeleteShipment: (_moduleId: string, _resultMsg: string): Effects => none(),
};

export const getCurrentOrderStateFromEnv = (from: StateSource): State | undefined => currentOrder.read(from);

export const getCurrentOrderFromEnv = (env: Pick<Env, 'state'>): CurrentOrder | undefined =>
  currentOrder.read(env)?.data.order;

/** The step of the start that reads what is known of the order. It only counts while the cart service is off. */
export const makeSharedCurrentOrder = () => ({
  id: instId,
  run: (resolve: () => void, reject: (error: unknown) => void): void => {
    const [, handle] = currentOrder.spawn();
    if (CartService.isEnabled) resolve();
    else waitUntil(handle, ({type}) => type !== 'Initialization').then(() => resolve(), reject);
  },
});
