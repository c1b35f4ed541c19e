import type {Invoker} from '@lmco/core-runtime';
import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {Model} from './state';

export const FLEXIBLE_ORDER_CANCELLATION_SCREEN = 'FLEXIBLE_ORDER_CANCELLATION_SCREEN';

/** In milliseconds. It is long because the server also asks the store's system before it cancels an order. */
export const CANCEL_ORDER_REQUEST_TIMEOUT = 60_000;
/** Minimum number of characters if a reason requires a comment. */
export const MIN_COMMENT_LENGTH = 10;

export type OrderCancellationFlags = {
  readonly shipmentNumber: string;
  readonly analyticsParams: {
    readonly orderNumber?: string | undefined;
    /** Where the customer came from when they opened the order. */
    readonly source?: string | undefined;
    readonly shipmentState?: string | null | undefined;
  };
  /** Notified when the order is cancelled, even if the customer has left this screen by then. */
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
