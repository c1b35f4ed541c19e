import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export type Flags = {
  /** The company that the balance belongs to. It stays the same if the customer chooses another one. */
  readonly companyId: number;
  readonly companyName: string;
  /** In roubles. Negative if the company has a debt. */
  readonly currentBalance: number;
  /** The suggested address for the invoice. */
  readonly userEmail?: string | null | undefined;
};

/** Tops up a company's balance. All screens share one instance, which ends when the first screen closes. */
export const topUp = multiModule<Msg, State, Flags>('fmodule-b2b-top-up');
export const {moduleId} = topUp;

export const B2B_TOP_UP_BALANCE_SCREENS = {
  TOP_UP: 'B2B_TOP_UP_SCREEN',
  SEND_INVOICE: 'B2B_SEND_INVOICE_SCREEN',
  REQUISITES: 'B2B_REQUISITES_SCREEN',
} as const;

/** The other screens show the instance of the first one. */
type InnerScreenParams = {readonly instanceID: string};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [B2B_TOP_UP_BALANCE_SCREENS.TOP_UP]: {readonly flags: Flags};
    readonly [B2B_TOP_UP_BALANCE_SCREENS.SEND_INVOICE]: InnerScreenParams;
    readonly [B2B_TOP_UP_BALANCE_SCREENS.REQUISITES]: InnerScreenParams;
  }
}

export const SEND_INVOICE_REQUEST_ID = 'fmodule-b2b-top-up/SEND_INVOICE_REQUEST_ID';
export const GET_REQUISITES_REQUEST_ID = 'fmodule-b2b-top-up/GET_REQUISITES_REQUEST_ID';
/** The limit of invoices is reached. */
export const LIMIT_EXCEEDED_STATUS = 429;
/** Number of screens to close after the invoice was sent. */
export const SCREENS_COUNT_TO_EXIT = 2;
