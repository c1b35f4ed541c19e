import type {Invoker} from '@lmco/core-runtime';
import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const ORDER_CANCELLATION_REASONS_SCREEN = 'OrderCancellationReasonsScreen';
/** Shares the module instance of the screen with the reasons. */
export const ORDER_CANCELLATION_COMMENT_SCREEN = 'OrderCancellationCommentScreen';

export type CancellationFlags = {
  readonly shipmentNumber: string;
  readonly source?: string | undefined;
  readonly shipmentState?: string | null | undefined;
  /** Notified when the shipment is cancelled. */
  readonly invoker?: Invoker<undefined> | undefined;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [ORDER_CANCELLATION_REASONS_SCREEN]: {readonly flags: CancellationFlags};
    readonly [ORDER_CANCELLATION_COMMENT_SCREEN]: {readonly instanceID: string};
  }
}

export const orderCancellation = multiModule<Msg, State, CancellationFlags>('fmodule-order-cancellation');
