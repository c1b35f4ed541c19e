import type {Invoker} from '@lmco/core-runtime';
import type {PaymentTool} from './server';

export const EPaymentsState = {LOADING: 'LOADING', READY: 'READY', FAILURE: 'FAILURE'} as const;
export type PaymentsStateType = (typeof EPaymentsState)[keyof typeof EPaymentsState];

/** The message to the subscribers of "stateType". */
export type StateTypeChange = {
  readonly prevType: PaymentsStateType;
  readonly nextType: PaymentsStateType;
};

/** "toolSaved" means that the selected tool was saved to the order, or that this has failed. */
export type PaymentsEvent = 'stateType' | 'toolSaved';
export type StateTypeInvoker = Invoker<StateTypeChange>;

/** Whether the tool was saved to the order. */
export type SaveResult = {readonly ok: boolean; readonly tool: PaymentTool};

/** A selected tool that is being saved to the order. */
export type Save = {readonly tool: PaymentTool; readonly invoker: Invoker<SaveResult>};

export type PaymentsData = {
  /** The last offer from the server, in its order. The tools stay while they are requested again. */
  readonly tools?: readonly PaymentTool[] | undefined;
  readonly currentGateway?: string | undefined;
  readonly lastShippingMethod?: string | undefined;
  /** Everything that the offer depends on, at the time of the request. */
  readonly requestedFor?: string | undefined;
  /** The company that was to pay at the time of the request. `null` is the customer. */
  readonly payerId?: number | null | undefined;
  readonly subscribers: {readonly [Event in PaymentsEvent]: readonly StateTypeInvoker[]};
  /** In the order in which they were selected. The last one counts. */
  readonly saves: readonly Save[];
  /** `null` until the bank's module on the phone has responded. */
  readonly isOlvaPayAvailable: boolean | null;
  /** How many checkouts are open. When the last one closes, the module ends. */
  readonly checkoutCount: number;
};

export type PaymentsState = {readonly type: PaymentsStateType; readonly data: PaymentsData};

export const initialState: PaymentsState = {
  type: EPaymentsState.LOADING,
  data: {subscribers: {stateType: [], toolSaved: []}, saves: [], isOlvaPayAvailable: true, checkoutCount: 0},
};
