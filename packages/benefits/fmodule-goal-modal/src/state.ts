import type {CompositeGoalChild, Goal} from '@lmco/fmodule-goals';

type GoalData = {
  readonly goal: Goal;
  /** The variant that the customer is viewing, if the goal has several. */
  readonly variantId?: string | undefined;
};

export type State =
  | {readonly type: 'LOADING_STATE' | 'ERROR_STATE' | 'NEW_COMPLETED_GOAL_STATE'; readonly data?: undefined}
  | {readonly type: 'LOADED_STATE'; readonly data: GoalData}
  | {
      readonly type: 'NEW_COMPLETED_CHILD_STATE';
      readonly data: {readonly child: CompositeGoalChild; readonly rulesUrl: string | undefined};
    };

export const makeLoadingState = (): State => ({type: 'LOADING_STATE'});
export const makeLoadedState = (data: GoalData): State => ({type: 'LOADED_STATE', data});
export const makeErrorState = (): State => ({type: 'ERROR_STATE'});
export const makeNewCompletedGoalState = (): State => ({type: 'NEW_COMPLETED_GOAL_STATE'});
export const makeNewCompletedChildState = (
  child: CompositeGoalChild,
  rulesUrl: string | undefined,
): State => ({type: 'NEW_COMPLETED_CHILD_STATE', data: {child, rulesUrl}});
