import type {Invoker} from '@lmco/core-runtime';
import {multiModule} from '@lmco/core-runtime';
import type {Msg as RepeatMsg} from './repeat/messages';
import type {State as RepeatState} from './repeat/state';
import type {Msg as SelectionMsg} from './selection/messages';
import type {State as SelectionState} from './selection/state';

export const ORDER_SELECTABLE_REPEAT = 'ORDER_SELECTABLE_REPEAT';
/** "repeat_shipment/<number>" repeats that shipment, without a number the last one that was brought. */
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

/** What a place knows of the shipment that it offers to repeat. Only the number is needed; the rest is told in events. */
export type ShipmentForRepeat = {
  readonly number: string;
  readonly orderNumber?: string | null | undefined;
  readonly orderState?: string | null | undefined;
  readonly state?: string | null | undefined;
  /** Of the shop: "restaurant". */
  readonly vertical?: string | null | undefined;
};

export type OrderRepeatFlags = {
  readonly shipmentForRepeat: ShipmentForRepeat;
  /** `OrderRepeatSource` lists most of them. */
  readonly analyticsSource: string;
};

export type SelectableRepeatFlags = {
  readonly shipmentNumber: string;
  /** A button waits until the goods are there; a link opens the screen at once. */
  readonly repeatSource: 'order' | 'deepLink';
  readonly analyticsParams: {
    readonly orderNumber?: string | null | undefined;
    readonly orderState?: string | null | undefined;
    readonly shipmentState?: string | null | undefined;
    readonly source: string;
  };
  /** Is told when the goods are there to choose from. */
  readonly onOpen?: Invoker<undefined>;
  /** Is told when the customer is done with it. */
  readonly onDispose?: Invoker<undefined>;
};

/** Behind each button that repeats an order. */
export const orderRepeat = multiModule<RepeatMsg, RepeatState, OrderRepeatFlags>('fmodule-order-repeat');

/** The goods of one former shipment, from which the customer chooses what to order again. */
export const OrderSelectableRepeat = multiModule<SelectionMsg, SelectionState, SelectableRepeatFlags>(
  'fmodule-order-repeat/selection',
);
