import type {CancellationFlags} from './ids';
import type {CancellationReason, CancellationReasonsAnswer} from './server';

export const StateType = {LOADING_REASONS: 'LOADING_REASONS', READY: 'READY', FAILED: 'FAILED'} as const;

type ReadyData = CancellationFlags & {
  readonly reasons: readonly CancellationReason[];
  readonly choosenUserReason: CancellationReason | null;
  readonly commentReason: string;
  /** The cancellation request is running. */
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

/** Starts without a chosen reason and comment, because the old ones belong to other reasons. */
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

/** Whether a comment would be lost with the screen. A running cancellation has already sent it. */
export const hasComment = (state: State): boolean =>
  isReadyState(state) && !state.data.isCancelling && state.data.commentReason !== '';
