import type {ChosenIssue} from '../combined/state';
import type {Executor, ReviewableShipment} from '../server';

export type StateData = {
  /** The star, from 0. */
  readonly assemblyRate: number | null;
  readonly shippingRate: number | null;
  readonly assemblyIssues: readonly ChosenIssue[];
  readonly shippingIssues: readonly ChosenIssue[];
  readonly reviewableShipment: ReviewableShipment | null;
  readonly comment: string;
  readonly isShowCallMeCheckboxEnabled: boolean;
  readonly callMeCheckBoxValue: boolean;
  readonly shopperExecutor: Executor | null;
  readonly driverExecutor: Executor | null;
  readonly isSaving?: boolean;
  /** The customer has left. An answer that is still to come leads them nowhere. */
  readonly isOver?: boolean;
  readonly reviewId?: string;
};

export type State =
  | {readonly type: 'INIT'; readonly data: StateData}
  | {readonly type: 'READY'; readonly data: StateData & {readonly reviewableShipment: ReviewableShipment}};

export const isLoadedState = (state: State): state is Extract<State, {type: 'READY'}> =>
  state.type === 'READY';

export const selectReviewableShipment = (state: State): ReviewableShipment | null =>
  isLoadedState(state) ? state.data.reviewableShipment : null;

/** The field of a part's rating, and that of what was chosen for it. */
export const FIELDS = {
  assembly: {rate: 'assemblyRate', issues: 'assemblyIssues'},
  shipping: {rate: 'shippingRate', issues: 'shippingIssues'},
} as const;

const BEST = 5;

/** From 1; 0 while no star is chosen. */
export const scoreOf = (rate: number | null): number => (rate === null ? 0 : rate + 1);

/** All that was rated was as good as can be. */
export const isContent = ({data: {assemblyRate, shippingRate}}: State): boolean => {
  const scores = [assemblyRate, shippingRate].map(scoreOf).filter(Boolean);
  return scores.length > 0 && scores.every(score => score === BEST);
};
