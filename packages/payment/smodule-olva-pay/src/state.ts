import type {Invoker} from '@lmco/core-runtime';

/** How a payment has ended. The text is for the customer. */
export type BankPayResult = {
  readonly ok: boolean;
  readonly text?: string | undefined;
  /** Nobody could be asked. */
  readonly isOffline?: boolean;
  /** The bank has said no, or was never asked. Without that it may still say yes. */
  readonly isRefused?: boolean;
};

export type StateData = {
  /** Nothing while the bank's kit hasn't answered. */
  readonly isOPayAvailable: boolean | null;
  readonly isReadySdk: boolean;
  readonly isNewOlvaPayEnabled: boolean;
  /** Who waits for the end of a payment. */
  readonly invoker: Invoker<BankPayResult> | null;
  /** What is being paid. Approvals of other orders don't count. */
  readonly orderId?: number | undefined;
  /** The customer is in the bank's app. */
  readonly isAway?: boolean | undefined;
  /** How often the service has been asked since the customer came back. */
  readonly checks?: number | undefined;
  /** Who wants to know whether this way works here, while that isn't known. */
  readonly askers?: readonly Invoker<boolean>[] | undefined;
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
