import type {OrderCancellationFlags} from './ids';
import type {CancellationDetails, CancellationReason, ReasonId} from './server';

export type CancellationFeatureFlags = {readonly isPostorderingOrderCancellationFeeEnabled: boolean};

export type ReadyData = CancellationFeatureFlags & {
  readonly isCancellationAvailable: boolean;
  readonly reasons: readonly CancellationReason[];
  readonly details: CancellationDetails | undefined;
  readonly selectedReasonId: ReasonId | undefined;
  readonly isCommentValid: boolean;
};

type WithFeatureFlags = {readonly featureFlags: CancellationFeatureFlags};

export const makeLoadingState = (featureFlags: CancellationFeatureFlags) =>
  ({type: 'LOADING', data: {featureFlags}}) as const;
export const makeReadyState = (data: ReadyData) => ({type: 'READY', data}) as const;
/** There is no shipment that could be cancelled. */
export const makeDisabledState = (featureFlags: CancellationFeatureFlags) =>
  ({type: 'DISABLED', data: {featureFlags}}) as const;
export const makeErrorState = (featureFlags: CancellationFeatureFlags) =>
  ({type: 'ERROR', data: {featureFlags}}) as const;
export const makeOrderCancellingState = (data: ReadyData) => ({type: 'ORDER_CANCELLING', data}) as const;

export type State =
  | {readonly type: 'LOADING' | 'DISABLED' | 'ERROR'; readonly data: WithFeatureFlags}
  | {readonly type: 'READY' | 'ORDER_CANCELLING'; readonly data: ReadyData};

export type Model = Pick<OrderCancellationFlags, 'shipmentNumber' | 'analyticsParams' | 'invoker'> & {
  readonly featureFlags: CancellationFeatureFlags;
  /** The latest comment. It is kept when the terms are reloaded. */
  readonly comment: string;
  readonly state: State;
};
