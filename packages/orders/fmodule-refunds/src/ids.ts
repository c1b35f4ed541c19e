import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {Refund} from './server';
import type {RefundsState} from './state';

export const REFUNDS_LIST_SCREEN = 'REFUNDS_LIST_SCREEN';
export const REFUND_DETAILS_SCREEN = 'REFUND_DETAILS_SCREEN';

export type ListFlags = {
  /** "order" or "chat" when these have led here. */
  readonly source: string;
  /** Then the list holds the refunds of this shipment alone. */
  readonly shipmentNumber?: string | undefined;
};
export type DetailsFlags = {readonly source: string; readonly refund?: Refund | undefined};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [REFUNDS_LIST_SCREEN]: {readonly flags: ListFlags};
    readonly [REFUND_DETAILS_SCREEN]: {readonly flags: DetailsFlags};
  }
}

/** One for each open screen, the list's and those of single refunds alike. */
export const refunds = multiModule<Msg, RefundsState, ListFlags | DetailsFlags>('fmodule-refunds');
export const {moduleId: definitionId} = refunds;
