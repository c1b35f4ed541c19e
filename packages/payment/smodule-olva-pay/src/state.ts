import type {Invoker} from '@lmco/core-runtime';

/** The result of a payment. `text` is for the customer. */
export type BankPayResult = {
  readonly ok: boolean;
  readonly text?: string | undefined;
  /** Without a connection, the result couldn't be requested. */
  readonly isOffline?: boolean;
  /** The bank has declined, or was never asked. Otherwise it may still confirm. */
  readonly isRefused?: boolean;
};

export type StateData = {
  /** `null` until the SDK of the bank has responded. */
  readonly isOPayAvailable: boolean | null;
  readonly isReadySdk: boolean;
  readonly isNewOlvaPayEnabled: boolean;
  /** Waits for the result of a payment. */
  readonly invoker: Invoker<BankPayResult> | null;
  /** The order that is being paid. Approvals of other orders don't count. */
  readonly orderId?: number | undefined;
  /** The customer is in the bank's app. */
  readonly isInBankApp?: boolean | undefined;
  /** How often the server was asked since the customer returned. */
  readonly checks?: number | undefined;
  /** These modules want to know whether the payment is supported here, and that isn't known yet. */
  readonly availabilityInvokers?: readonly Invoker<boolean>[] | undefined;
  readonly error?: unknown;
};

export type State = {readonly type: 'Initial' | 'Loading' | 'Loaded' | 'Failed'; readonly data: StateData};

export const makeInitialState = (data: StateData): State => ({type: 'Initial', data});
export const makeLoadingState = (data: StateData): State => ({type: 'Loading', data});
export const makeLoadedState = (data: StateData): State => ({type: 'Loaded', data});
export const makeErrorState = (data: StateData, error: unknown): State => ({
  type: 'Failed',
  data: {...data, error},
});
export const updateStateData = (state: State, patch: Partial<StateData>): State => ({
  ...state,
  data: {...state.data, ...patch},
});
export const makeReadySdkState = (state: State): State => updateStateData(state, {isReadySdk: true});
export const makeChangeAvalaibleOPayState = (state: State, isOPayAvailable: boolean | null): State =>
  updateStateData(state, {isOPayAvailable});
export const makeChangeInvoker = (state: State, invoker: StateData['invoker']): State =>
  updateStateData(state, {invoker});

export type PublicState = {readonly isProcessing: boolean; readonly isOPayAvailable: boolean | null};

export const selectPublicState = ({type, data}: State): PublicState => ({
  isProcessing: type === 'Loading',
  isOPayAvailable: data.isOPayAvailable,
});
