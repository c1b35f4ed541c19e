import type {Invoker} from '@lmco/core-runtime';
import {multiModule} from '@lmco/core-runtime';
import type {Msg as RepeatMsg} from './repeat/messages';
import type {State as RepeatState} from './repeat/state';
import type {Msg as SelectionMsg} from './selection/messages';
import type {State as SelectionState} from './selection/state';

export const ORDER_SELECTABLE_REPEAT = 'ORDER_SELECTABLE_REPEAT';
/**
 * "repeat_shipment/<number>" repeats that shipment. Without a number, the link repeats the last delivered
 * one.
 */
export const LINK_KIND = 'repeat_shipment';
export const LAST_COMPLETED_SHIPMENT_KEY = 'last';
export const EFFECTS_PREFIX = 'fmodule-order-repeat/effects';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [ORDER_SELECTABLE_REPEAT]: {
      readonly instanceID: string;
      readonly shipmentNumber: string;
      readonly screenTestID?: string;
    };
  }
}

/** The shipment that a button offers to repeat. Only the number is required, the rest is for analytics. */
export type ShipmentForRepeat = {
  readonly number: string;
  readonly orderNumber?: string | null | undefined;
  readonly orderState?: string | null | undefined;
  readonly state?: string | null | undefined;
  /** The kind of store, such as "restaurant". */
  readonly vertical?: string | null | undefined;
};

export type OrderRepeatFlags = {
  readonly shipmentForRepeat: ShipmentForRepeat;
  /** Where the button is. `OrderRepeatSource` lists most of the values. */
  readonly analyticsSource: string;
};

export type SelectableRepeatFlags = {
  readonly shipmentNumber: string;
  /** A button waits until the products are loaded. A link opens the screen at once. */
  readonly repeatSource: 'order' | 'deepLink';
  readonly analyticsParams: {
    readonly orderNumber?: string | null | undefined;
    readonly orderState?: string | null | undefined;
    readonly shipmentState?: string | null | undefined;
    readonly source: string;
  };
  /** Notified when the products are loaded and their screen opens. */
  readonly onOpen?: Invoker<undefined>;
  /** Notified when the customer has finished with the screen. */
  readonly onDispose?: Invoker<undefined>;
};

/** The module behind each button that repeats an order. */
export const orderRepeat = multiModule<RepeatMsg, RepeatState, OrderRepeatFlags>('fmodule-order-repeat');

/** The products of a previous shipment, from which the customer chooses what to order again. */
export const OrderSelectableRepeat = multiModule<SelectionMsg, SelectionState, SelectableRepeatFlags>(
  'fmodule-order-repeat/selection',
);
