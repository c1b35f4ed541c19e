import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {Refund} from './server';
import type {RefundsState} from './state';

export const REFUNDS_LIST_SCREEN = 'REFUNDS_LIST_SCREEN';
export const REFUND_DETAILS_SCREEN = 'REFUND_DETAILS_SCREEN';

export type ListFlags = {
  /** "order" or "chat" if the customer comes from there. */
  readonly source: string;
  /** If set, the list contains only the refunds of this shipment. */
  readonly shipmentNumber?: string | undefined;
};
export type DetailsFlags = {readonly source: string; readonly refund?: Refund | undefined};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [REFUNDS_LIST_SCREEN]: {readonly flags: ListFlags};
    readonly [REFUND_DETAILS_SCREEN]: {readonly flags: DetailsFlags};
  }
}

/** One instance for each open screen, for lists and for single refunds. */
export const refunds = multiModule<Msg, RefundsState, ListFlags | DetailsFlags>('fmodule-refunds');
export const {moduleId: definitionId} = refunds;
