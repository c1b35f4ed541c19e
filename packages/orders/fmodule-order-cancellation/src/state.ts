import type {CancellationFlags} from './ids';
import type {CancellationReason, CancellationReasonsAnswer} from './server';

export const StateType = {LOADING_REASONS: 'LOADING_REASONS', READY: 'READY', FAILED: 'FAILED'} as const;

type ReadyData = CancellationFlags & {
  readonly reasons: readonly CancellationReason[];
  readonly choosenUserReason: CancellationReason | null;
  readonly commentReason: string;
  /** The service has been asked to cancel, and hasn't answered yet. */
  readonly isCancelling?: boolean;
};
export type ReadyState = {readonly type: typeof StateType.READY; readonly data: ReadyData};
export type State =
  | {
      readonly type: typeof StateType.LOADING_REASONS | typeof StateType.FAILED;
      readonly data: CancellationFlags;
    }
  | ReadyState;

export const isReadyState = (state: State): state is ReadyState => state.type === StateType.READY;

export const makeLoadingState = (data: CancellationFlags): State => ({
  type: StateType.LOADING_REASONS,
  data,
});

/** Whoever chose or wrote something for other reasons begins anew. */
export const makeReadyState = (
  {data}: State,
  {cancellationReasons: reasons}: CancellationReasonsAnswer,
): State => ({type: StateType.READY, data: {...data, reasons, choosenUserReason: null, commentReason: ''}});

export const makeFailedState = ({data}: State): State => ({type: StateType.FAILED, data});

export const updateComment = ({data}: ReadyState, commentReason: string): State => ({
  type: StateType.READY,
  data: {...data, commentReason},
});

export const updateReasonId = ({data}: ReadyState, choosenUserReason: CancellationReason): State => ({
  type: StateType.READY,
  data: {...data, choosenUserReason},
});

/** It would be lost with the page. What is being cancelled has taken it along. */
export const hasComment = (state: State): boolean =>
  isReadyState(state) && !state.data.isCancelling && state.data.commentReason !== '';
