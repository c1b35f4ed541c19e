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

const SCREEN_CLOSING_MS = 700;

/**
 * The order that the customer is putting together. If the cart service keeps the cart, this order exists only
 * from the checkout on, and subscribers receive nothing before.
 */
export const publicApi = {
  /** Reports changes of the order, with the type of the message that caused them. */
  subscribeOrder: subscribe('order'),
  removeSubscribeOrder: unsubscribe('order'),
  subscribeShipment: subscribe('shipment'),
  removeSubscribeShipment: unsubscribe('shipment'),
  /** Reports every change of lines on the screen, and lines that were `refused`. */
  subscribeLineItems: subscribe('lineItems'),
  /** Ends both subscriptions to lines. */
  removeSubscribeLineItems: (moduleId: string): Effects => [
    unsubscribe('lineItems')(moduleId),
    unsubscribe('recieveLineItems')(moduleId),
  ],
  /** Reports every line that the server has stored, with its `storeId`. */
  subscribeRecieveLineItems: subscribe('recieveLineItems'),
  /** Reports every shipment that the server has deleted, with its `storeId`. */
  subscribeReceiveDeleteShipment: subscribe('receiveDeleteShipment'),
  removeSubscribeReceiveDeleteShipment: unsubscribe('receiveDeleteShipment'),
  /** Reports that changes of lines are about to be sent. */
  subscribeBeforeUpdateLineItems: subscribe('beforeUpdateLineItems'),
  removeSubscribeBeforeUpdateLineItems: unsubscribe('beforeUpdateLineItems'),
  /** Reports that all operations on the order have ended. */
  subscribeOrderIsFree: subscribe('orderIsFree'),
  removeSubscribeOrderIsFree: unsubscribe('orderIsFree'),

  /** Loads the order again. The caller is told when that is done. */
  sync: (caller?: Caller): Effects => currentOrder.send(msgs.SYNC_ORDER({caller})),
  updateAttrs: ({
    attributes,
    caller,
  }: {
    readonly attributes: Readonly<Record<string, unknown>>;
    readonly caller: Caller;
  }): Effects => currentOrder.send(msgs[MsgType.UPDATE_ORDER_ATTRIBUTES]({attributes, caller: [caller]})),
  /**
   * Sets the company that the order is for, or null for the customer's own order. `sync` means that an
   * earlier choice is only repeated.
   */
  updateCompany: (request: {
    readonly companyId: number | null;
    readonly sync: boolean;
    readonly caller: Caller;
  }): Effects => currentOrder.send(msgs.UPDATE_COMPANY(request)),
  transfer: (request: {readonly caller: Caller; readonly transferParams: TransferParams}): Effects =>
    currentOrder.send(msgs.TRANSFER_ORDER(request)),
  /**
   * This and `removePromotions` change the order, or send an error to the caller. Without an order there is
   * no response.
   */
  applyPromotions: (request: {
    readonly params: Readonly<Record<string, string | number>>;
    readonly caller: Caller;
  }): Effects => currentOrder.send(msgs.APPLY_PROMOTIONS(request)),
  removePromotions: (request: {readonly promotionCode: string; readonly caller: Caller}): Effects =>
    currentOrder.send(msgs.REMOVE_PROMOTIONS(request)),
  /** Takes the order that the cart service has created for a checkout. */
  setOrder: (order: CurrentOrder): Effects => [
    currentOrder.start(),
    currentOrder.send(msgs.ORDER_OPTIMISTIC_UPDATE({order})),
  ],
  /** Called by the checkout when the order is placed, to inform all listeners. */
  notifyPlaced: (order: CurrentOrder): Effects =>
    // The checkout screen is still closing, and shows the order.
    makeDelayedDispatchEffect(msgs.ORDER_PLACED({order}), instId, {timeMs: SCREEN_CLOSING_MS}),
};

export const compatPublicApi = {
  /** Starts at once. The result appears in `losses` of the state. */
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

/** Returns the stores that are known to deliver to the address. */
export const getStoreIdsFromEnv = (env: FromEnv, address: Point): readonly number[] => {
  const entry = getStoresState(env)?.data.storeIds[shippingAddressToKey(address)];
  return entry?.type === 'LOADED' ? entry.storeIds : [];
};

/** Startup step that reads the stored order. Needed only while the cart service is off. */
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
