import type {Invoker} from '@lmco/core-runtime';
import type {PaymentTool} from './server';

export const EPaymentsState = {LOADING: 'LOADING', READY: 'READY', FAILURE: 'FAILURE'} as const;
export type PaymentsStateType = (typeof EPaymentsState)[keyof typeof EPaymentsState];

/** What subscribers of "stateType" are told. */
export type StateTypeChange = {
  readonly prevType: PaymentsStateType;
  readonly nextType: PaymentsStateType;
};

/** "toolSaved" says that the order has the chosen tool now, or won't have it. */
export type PaymentsEvent = 'stateType' | 'toolSaved';
export type StateTypeInvoker = Invoker<StateTypeChange>;

/** Whether the order has the tool now. */
export type SaveResult = {readonly ok: boolean; readonly tool: PaymentTool};

/** A chosen tool on its way to the order. */
export type Save = {readonly tool: PaymentTool; readonly invoker: Invoker<SaveResult>};

export type PaymentsData = {
  /** What the service has offered last, in its order. They stay while they are asked for again. */
  readonly tools?: readonly PaymentTool[] | undefined;
  readonly currentGateway?: string | undefined;
  readonly lastShippingMethod?: string | undefined;
  /** All that the offer depends on, as it was when it was asked for. */
  readonly askedFor?: string | undefined;
  /** The company that was to pay then; null is the customer. */
  readonly payerId?: number | null | undefined;
  readonly subscribers: {readonly [Event in PaymentsEvent]: readonly StateTypeInvoker[]};
  /** In the order in which they were chosen: the last one counts. */
  readonly saves: readonly Save[];
  /** Nothing while the bank's part of the phone hasn't answered. */
  readonly isOlvaPayAvailable: boolean | null;
  /** How many checkouts are open: the last one ends the module. */
  readonly checkoutCount: number;
};

export type PaymentsState = {readonly type: PaymentsStateType; readonly data: PaymentsData};

export const initialState: PaymentsState = {
  type: EPaymentsState.LOADING,
  data: {subscribers: {stateType: [], toolSaved: []}, saves: [], isOlvaPayAvailable: true, checkoutCount: 0},
};
