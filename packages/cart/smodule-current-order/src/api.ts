import {CartService} from '@lmco/cart-service';
import type {Effects, Env, StateProvider, StateSource} from '@lmco/core-runtime';
import {makeDelayedDispatchEffect, waitUntil} from '@lmco/core-runtime';
import type {Point} from '@lmco/core-utils';
import {shippingAddressToKey} from '@lmco/core-utils';
import {getStoresState} from '@lmco/smodule-stores';
import {currentOrder, instId} from './ids';
import type {Caller, TransferParams} from './messages';
import {MsgType, msgs} from './messages';
import type {CurrentOrder, Data, State, Subscription} from './state';

const subscribe = (to: Subscription) => (moduleId: string, resultMsg: string) =>
  currentOrder.send(msgs.SUBSCRIBE({to, moduleId, resultMsg}));
const unsubscribe = (from: Subscription) => (moduleId: string) =>
  currentOrder.send(msgs.UNSUBSCRIBE({from, moduleId}));

const CLOSING_MS = 700;

/**
 * The order that is being put together. While the cart service keeps the cart there is one from the checkout on, and
 * nobody is told of anything before.
 */
export const publicApi = {
  /** Tells the module of changes of the order, with the type of the message that brought them. */
  subscribeOrder: subscribe('order'),
  removeSubscribeOrder: unsubscribe('order'),
  subscribeShipment: subscribe('shipment'),
  removeSubscribeShipment: unsubscribe('shipment'),
  /** Tells of every change on the screen, and of lines that were `refused`. */
  subscribeLineItems: subscribe('lineItems'),
  /** Of both kinds of news about lines. */
  removeSubscribeLineItems: (moduleId: string): Effects => [
    unsubscribe('lineItems')(moduleId),
    unsubscribe('recieveLineItems')(moduleId),
  ],
  /** Tells of every line that the service has noted, with its `storeId`. */
  subscribeRecieveLineItems: subscribe('recieveLineItems'),
  /** Tells of every shipment that the service has deleted, with its `storeId`. */
  subscribeReceiveDeleteShipment: subscribe('receiveDeleteShipment'),
  removeSubscribeReceiveDeleteShipment: unsubscribe('receiveDeleteShipment'),
  /** Tells that changes of lines are about to be sent. */
  subscribeBeforeUpdateLineItems: subscribe('beforeUpdateLineItems'),
  removeSubscribeBeforeUpdateLineItems: unsubscribe('beforeUpdateLineItems'),
  /** Tells that everything which was asked of the order has come to an end. */
  subscribeOrderIsFree: subscribe('orderIsFree'),
  removeSubscribeOrderIsFree: unsubscribe('orderIsFree'),

  /** Reads the order again; the caller hears when that is done. */
  sync: (caller?: Caller): Effects => currentOrder.send(msgs.SYNC_ORDER({caller})),
  updateAttrs: ({
    attributes,
    caller,
  }: {
    readonly attributes: Readonly<Record<string, unknown>>;
    readonly caller: Caller;
  }): Effects => currentOrder.send(msgs[MsgType.UPDATE_ORDER_ATTRIBUTES]({attributes, caller: [caller]})),
  /** Whose order it is: a company's, or with null the customer's own. `sync` when an earlier choice is only repeated. */
  updateCompany: (request: {
    readonly companyId: number | null;
    readonly sync: boolean;
    readonly caller: Caller;
  }): Effects => currentOrder.send(msgs.UPDATE_COMPANY(request)),
  transfer: (request: {readonly caller: Caller; readonly transferParams: TransferParams}): Effects =>
    currentOrder.send(msgs.TRANSFER_ORDER(request)),
  /** Both end in a changed order, or in an error for the caller. Without an order nobody answers. */
  applyPromotions: (request: {
    readonly params: Readonly<Record<string, string | number>>;
    readonly caller: Caller;
  }): Effects => currentOrder.send(msgs.APPLY_PROMOTIONS(request)),
  removePromotions: (request: {readonly promotionCode: string; readonly caller: Caller}): Effects =>
    currentOrder.send(msgs.REMOVE_PROMOTIONS(request)),
  /** Takes the order that the cart service has made for a checkout. */
  setOrder: (order: CurrentOrder): Effects => [
    currentOrder.start(),
    currentOrder.send(msgs.ORDER_OPTIMISTIC_UPDATE({order})),
  ],
  /** For the checkout: the order is placed, and everybody hears of it. */
  tellPlaced: (order: CurrentOrder): Effects =>
    // The checkout's page is still sliding away, and shows the order.
    makeDelayedDispatchEffect(msgs.ORDER_PLACED({order}), instId, {timeMs: CLOSING_MS}),
};

export const compatPublicApi = {
  /** At once; the state's `losses` has what comes of it. */
  checkLosses: ({transferParams}: {readonly transferParams: TransferParams}): void =>
    currentOrder.dispatch(msgs.CHECK_LOSSES({transferParams})),
};

export const spawnCurrentOrderModule = currentOrder.spawn;

export type FromEnv = Pick<Env, 'state'>;

export const getCurrentOrderStateFromEnv = (from: StateSource): State | undefined => currentOrder.read(from);

export const readData = (from: StateSource): Data | undefined => currentOrder.read(from)?.data;

export const getCurrentOrderFromEnv = (from: StateSource): CurrentOrder | undefined => readData(from)?.order;

export const getCurrentOrderFromStateProvider = (provider: StateProvider): CurrentOrder | undefined =>
  readData(provider)?.order;

/** The stores that are known to serve the place. */
export const getStoreIdsFromEnv = (env: FromEnv, address: Point): readonly number[] => {
  const entry = getStoresState(env)?.data.storeIds[shippingAddressToKey(address)];
  return entry?.type === 'LOADED' ? entry.storeIds : [];
};

/** The step of the start that reads what is known of the order. It only counts while the cart service is off. */
export const makeSharedCurrentOrder = () => ({
  id: instId,
  run: (resolve: () => void, reject: (error: unknown) => void): void => {
    if (CartService.isEnabled) resolve();
    else
      currentOrder
        .spawn()
        .then(([, handle]) => waitUntil(handle, ({data}) => data.isStorageRead))
        .then(() => resolve(), reject);
  },
});
