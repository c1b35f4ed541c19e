import type {Env} from '@lmco/core-runtime';
import {EState} from '@lmco/smodule-analytics';
import {LOYALTY_DISABLE_LOYALTY_FEATURES, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import {
  type LoyaltiesState,
  loyaltiesInstanceId,
  selectIsRegisteredInOlvaLoyaltyFromEnv,
} from '@lmco/smodule-loyalties';
import type {CompositeGoal, CompositeGoalChild, Goal, GoalReward, GoalVariant, PlainGoal} from './server';

export const isPlainGoal = (goal: Goal): goal is PlainGoal =>
  goal.kind === 'PLAIN' && goal.variants?.length > 0;
export const isCompositeGoal = (goal: Goal): goal is CompositeGoal =>
  goal.kind === 'COMPOSITE_PARENT' && goal.children?.length > 0;

export const isPromoReward = ({params}: Pick<GoalReward, 'params'>): boolean => params.type === 'PROMO';

type WithState = Pick<Env, 'state'>;

/** Whether the bonus programme has loaded. The previous list still counts while it is requested again. */
const areLoyaltiesKnown = (state: LoyaltiesState | undefined): boolean =>
  state !== undefined &&
  (state.type === 'LOADED' || ('loyalties' in state.data && Boolean(state.data.loyalties)));

/** Whether the bonus programme is still loading. Goals with bonuses may be added when it has loaded. */
export const isProgrammeLoading = ({state}: WithState): boolean => {
  const loyalties = state.get(loyaltiesInstanceId);
  return loyalties?.type === 'LOADING' && !areLoyaltiesKnown(loyalties);
};

/** Returns the goals that can be shown now. All rewards except promo codes need the bonus programme. */
export const filterGoalsByKind = (goals: readonly Goal[], {state}: WithState): readonly Goal[] => {
  const isProgrammeOff = publicFeatureFlagsApi.getFeatureState(LOYALTY_DISABLE_LOYALTY_FEATURES).first
    .enabled;
  const hasProgramme = !isProgrammeOff && areLoyaltiesKnown(state.get(loyaltiesInstanceId));
  const isValid = ({reward}: {readonly reward: GoalReward}) => hasProgramme || isPromoReward(reward);
  return goals
    .map(goal => {
      if (isPlainGoal(goal)) return {...goal, variants: goal.variants.filter(isValid)};
      return isCompositeGoal(goal) ? {...goal, children: goal.children.filter(isValid)} : goal;
    })
    .filter(goal => isPlainGoal(goal) || isCompositeGoal(goal));
};

const isSelectableOrSelected = ({state}: {readonly state: string}) =>
  state === 'SELECTED' || state === 'AVAILABLE';
const isCompleted = ({state}: {readonly state: string}) => state === 'COMPLETED';

const filterGoalsByItem = (goals: readonly Goal[], test: (item: {readonly state: string}) => boolean) =>
  goals.filter(goal => (isPlainGoal(goal) ? goal.variants.some(test) : test(goal)));

export const getCurrentGoals = (goals: readonly Goal[]): readonly Goal[] =>
  filterGoalsByItem(goals, isSelectableOrSelected);
export const getCompletedGoals = (goals: readonly Goal[]): readonly Goal[] =>
  filterGoalsByItem(goals, isCompleted);

/** The part that represents a goal where there is room for only one. */
export type GoalItem = GoalVariant | CompositeGoal;

export const getSelectedGoal = (
  goal: Goal,
  env: WithState & Pick<Env, 'isAuthorized'>,
): {
  readonly selectedGoal: GoalItem;
  readonly isCompositeGoal: boolean;
  /**
   * Whether the customer must sign in or join first. Bonuses are only for members, promo codes for every
   * signed-in customer.
   */
  readonly shouldOpenOlvaLoyaltyAuth: boolean;
} => {
  const isComposite = isCompositeGoal(goal);
  const selectedGoal = isComposite ? goal : (goal as PlainGoal).variants[0]!;
  return {
    selectedGoal,
    isCompositeGoal: isComposite,
    shouldOpenOlvaLoyaltyAuth: isPromoReward(selectedGoal.reward)
      ? !env.isAuthorized
      : !selectIsRegisteredInOlvaLoyaltyFromEnv(env),
  };
};

/** Returns the goals after one was selected. Of its variants only the chosen one is left. */
export const getUpdatedGoals = (
  goals: readonly (Goal | null | undefined)[],
  goalId: string,
  variant: GoalVariant | undefined,
  isComposite: boolean,
  isFirstTitleKept = false,
): readonly Goal[] =>
  goals
    .filter(goal => goal !== null && goal !== undefined)
    .map(goal => {
      if (goal.id !== goalId) return goal;
      const taken = {...goal, state: 'SELECTED', isUpdated: true};
      if (isComposite || taken.kind !== 'PLAIN' || !variant) return taken;
      const title = (isFirstTitleKept && taken.variants[0]?.title) || variant.title;
      return {...taken, variants: [{...variant, state: 'SELECTED', title}]};
    });

type ItemWithProgress = Pick<GoalItem | CompositeGoalChild, 'state' | 'progress'>;

export const goalStateToAnalyticsState = ({state, progress}: ItemWithProgress): EState => {
  switch (state) {
    case 'AVAILABLE':
      return EState.NotChosen;
    case 'COMPLETED':
      return EState.FinallyCompleted;
    case 'FAILED':
      return EState.Failed;
    case 'SELECTED':
      return progress.parts?.some(({completed}) => completed > 0)
        ? EState.ChosenWithProgress
        : EState.ChosenNotStarted;
    default:
      return EState.Unavailable;
  }
};
