import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {OrderInfoState, OrderScreenFlags} from './state';

export const ORDER_SCREEN = 'OrderScreen';
/** The receipts of the order screen below it. */
export const ORDER_RECEIPTS_MODAL = 'ORDER_RECEIPTS_MODAL';

/**
 * Storage key of the shipments whose customer was told that the time slot starts soon. The oldest ones are
 * dropped.
 */
export const SLOT_STARTING_SOON_SHIPMENTS = 'fmodule-order-screen/slot-starting-soon-shipments';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [ORDER_SCREEN]: {readonly flags: OrderScreenFlags};
    readonly [ORDER_RECEIPTS_MODAL]: {readonly instanceID: string};
  }
}

/** One instance for each shipment whose screen is open. */
export const orderInfo = multiModule<Msg, OrderInfoState, OrderScreenFlags>('fmodule-order-screen');
export const {moduleId: moduleDefinitionId} = orderInfo;
