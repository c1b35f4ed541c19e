import {CartService} from '@lmco/cart-service';
import type {Env} from '@lmco/core-runtime';
import {waitUntil} from '@lmco/core-runtime';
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
};

export const getCurrentOrderStateFromEnv = (env: Pick<Env, 'state'>): State | undefined =>
  currentOrder.read(env);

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
