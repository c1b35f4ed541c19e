import type {FullShippingPartner, TipsSettings} from '@lmco/fmodule-order-tips';
import type {PaymentTool} from '@lmco/smodule-payments';
import type {Amounts} from './amounts';
import type {Transfer, Unfinished} from './unfinished';

export const StateTypes = {
  /** Nothing is known yet. */
  INITIATING: 'INITIATING',
  /** The ways to pay are there, the people aren't. */
  LOADING: 'LOADING',
  LOADED: 'LOADED',
  /** The money is on its way. */
  TRANSFERRING: 'TRANSFERRING',
  /** It has come. */
  STATUS: 'STATUS',
  ERROR: 'ERROR',
  /** The customer has left while it was on its way. */
  DISMISS: 'DISMISS',
} as const;
export type StateType = (typeof StateTypes)[keyof typeof StateTypes];

/** Somebody who takes tips. */
export type TippedPartner = FullShippingPartner & {readonly tips: TipsSettings};

export type TipsData = {
  /** The customer's first name, or "". */
  readonly userName: string;
  readonly paymentTools?: readonly PaymentTool[] | undefined;
  readonly shippingPartners?: readonly TippedPartner[] | undefined;
  /** What this device was sending when it was last heard of: nothing while nobody has looked, `null` for none. */
  readonly unfinished?: Unfinished | null | undefined;
  /** Something of that didn't come. */
  readonly hasFailed?: boolean | undefined;

  readonly selectedIndex?: number | undefined;
  readonly indexToScroll?: number | undefined;
  readonly amounts?: Amounts | undefined;
  /** The customer pays the fee, so that the partner gets all of the tip. */
  readonly feeFlag?: boolean | undefined;
  readonly paymentTool?: PaymentTool | undefined;

  readonly transfer?: Transfer | undefined;
  /** How often the service was asked about it in vain. */
  readonly failures?: number | undefined;
  /** Nothing has come of it for a while. */
  readonly isLong?: boolean | undefined;
  readonly confirmationUrl?: string | undefined;
  /** What its page has said, or that the customer has turned back. */
  readonly bankWord?: 'paid' | 'refused' | 'left' | undefined;
  /** How often the service was asked since. */
  readonly checks?: number | undefined;
  /** What the customer was told last: it must not stand beside a newer attempt. */
  readonly notice?: string | undefined;
  readonly thanked?: readonly string[] | undefined;
};

export type State = {readonly type: StateType; readonly data: TipsData};
