import type {FullShippingPartner, TipsSettings} from '@lmco/fmodule-order-tips';
import type {PaymentTool} from '@lmco/smodule-payments';
import type {Amounts} from './amounts';
import type {Transfer, Unfinished} from './unfinished';

export const StateTypes = {
  /** Nothing is loaded yet. */
  INITIATING: 'INITIATING',
  /** The payment methods are loaded, but the people aren't. */
  LOADING: 'LOADING',
  LOADED: 'LOADED',
  /** The money is being transferred. */
  TRANSFERRING: 'TRANSFERRING',
  /** The money has arrived. */
  STATUS: 'STATUS',
  ERROR: 'ERROR',
  /** The customer has left while the money was being transferred. */
  DISMISS: 'DISMISS',
} as const;
export type StateType = (typeof StateTypes)[keyof typeof StateTypes];

/** A person who accepts tips. */
export type TippedPartner = FullShippingPartner & {readonly tips: TipsSettings};

export type TipsData = {
  /** The customer's first name, or "". */
  readonly userName: string;
  readonly paymentTools?: readonly PaymentTool[] | undefined;
  readonly shippingPartners?: readonly TippedPartner[] | undefined;
  /**
   * The last transfer that this device remembers: `undefined` until that is read, and `null` if there is
   * none.
   */
  readonly unfinished?: Unfinished | null | undefined;
  /** Something couldn't be loaded. */
  readonly hasFailed?: boolean | undefined;

  readonly selectedIndex?: number | undefined;
  readonly indexToScroll?: number | undefined;
  readonly amounts?: Amounts | undefined;
  /** The customer pays the fee, so that the partner gets the whole tip. */
  readonly feeFlag?: boolean | undefined;
  readonly paymentTool?: PaymentTool | undefined;

  readonly transfer?: Transfer | undefined;
  /** How many requests about the transfer have failed. */
  readonly failures?: number | undefined;
  /** There has been no result for a while. */
  readonly isTakingLong?: boolean | undefined;
  readonly confirmationUrl?: string | undefined;
  /** What the bank's page has reported, or that the customer has left it. */
  readonly bankPageResult?: 'paid' | 'refused' | 'left' | undefined;
  /** How many requests were sent since then. */
  readonly checks?: number | undefined;
  /** The last message to the customer. It must not stay visible during a newer attempt. */
  readonly notice?: string | undefined;
  readonly thankedPartners?: readonly string[] | undefined;
};

export type State = {readonly type: StateType; readonly data: TipsData};
