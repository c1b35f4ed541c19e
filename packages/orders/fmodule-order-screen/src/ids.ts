import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {OrderInfoState, OrderScreenFlags} from './state';

export const ORDER_SCREEN = 'OrderScreen';
/** Shows the receipts of the order page below it. */
export const ORDER_RECEIPTS_MODAL = 'ORDER_RECEIPTS_MODAL';

/** Of whose hour the customer has been told; the oldest ones are forgotten. */
export const SLOT_STARTING_SOON_SHIPMENTS = 'fmodule-order-screen/slot-starting-soon-shipments';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [ORDER_SCREEN]: {readonly flags: OrderScreenFlags};
    readonly [ORDER_RECEIPTS_MODAL]: {readonly instanceID: string};
  }
}

/** One for each shipment whose page is open. */
export const orderInfo = multiModule<Msg, OrderInfoState, OrderScreenFlags>('fmodule-order-screen');
export const {moduleId: moduleDefinitionId} = orderInfo;
