import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export type Flags = {
  /** Whose balance it is, also when another company is chosen meanwhile. */
  readonly companyId: number;
  readonly companyName: string;
  /** Roubles; below 0 is a debt. */
  readonly currentBalance: number;
  /** Where the invoice may go. */
  readonly userEmail?: string | null | undefined;
};

/** A company adds to its balance. One instance for the whole way; it ends with the first page. */
export const topUp = multiModule<Msg, State, Flags>('fmodule-b2b-top-up');
export const {moduleId} = topUp;

export const B2B_TOP_UP_BALANCE_SCREENS = {
  TOP_UP: 'B2B_TOP_UP_SCREEN',
  SEND_INVOICE: 'B2B_SEND_INVOICE_SCREEN',
  REQUISITES: 'B2B_REQUISITES_SCREEN',
} as const;

/** The pages after the first one show its instance. */
type Inner = {readonly instanceID: string};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [B2B_TOP_UP_BALANCE_SCREENS.TOP_UP]: {readonly flags: Flags};
    readonly [B2B_TOP_UP_BALANCE_SCREENS.SEND_INVOICE]: Inner;
    readonly [B2B_TOP_UP_BALANCE_SCREENS.REQUISITES]: Inner;
  }
}

export const SEND_INVOICE_REQUEST_ID = 'fmodule-b2b-top-up/SEND_INVOICE_REQUEST_ID';
export const GET_REQUISITES_REQUEST_ID = 'fmodule-b2b-top-up/GET_REQUISITES_REQUEST_ID';
/** The service sends only so many invoices. */
export const LIMIT_EXCEEDED_STATUS = 429;
/** The invoice is on its way: the customer is back where they began. */
export const SCREENS_COUNT_TO_EXIT = 2;
