import type {Invoker} from '@lmco/core-runtime';
import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {Model} from './state';

export const FLEXIBLE_ORDER_CANCELLATION_SCREEN = 'FLEXIBLE_ORDER_CANCELLATION_SCREEN';

/** Milliseconds: the shop's system is asked too, before an order is cancelled. */
export const CANCEL_ORDER_REQUEST_TIMEOUT = 60_000;
/** Characters, where a reason needs words. */
export const MIN_COMMENT_LENGTH = 10;

export type OrderCancellationFlags = {
  readonly shipmentNumber: string;
  readonly analyticsParams: {
    readonly orderNumber?: string | undefined;
    /** Where the customer came from to the order whose button was pressed. */
    readonly source?: string | undefined;
    readonly shipmentState?: string | null | undefined;
  };
  /** Hears of a cancellation that came through only after the customer had gone back. */
  readonly invoker?: Invoker<undefined> | undefined;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [FLEXIBLE_ORDER_CANCELLATION_SCREEN]: OrderCancellationFlags & {readonly screenTestID?: string};
  }
}

export const flexibleOrderCancellation = multiModule<Msg, Model, OrderCancellationFlags>(
  'FlexibleOrderCancellation',
);
