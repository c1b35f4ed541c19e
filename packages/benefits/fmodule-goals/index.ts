export {makeSharedGoals, publicGoalsApi} from './src/api';
export {filterGoalsByKind, isPromoReward} from './src/goals';
export type {GoalModalFlags} from './src/ids';
export {GOAL_MODAL, GOALS_SCREEN, goals} from './src/ids';
export {removeBoldMarks} from './src/plain-text';
export {getPromoCode, getRewardText, VEKTO_MARKER} from './src/reward-text';
export type {
  CompositeGoal,
  CompositeGoalChild,
  Goal,
  GoalResponse,
  GoalReward,
  GoalVariant,
  PlainGoal,
} from './src/server';
export {GoalHttpSchema} from './src/server';
export type {PageGoals} from './src/service/state';
export {findGoal, isBeingSelected} from './src/service/state';
