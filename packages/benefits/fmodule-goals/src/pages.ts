import type {Effects} from '@lmco/core-runtime';
import {EGoalsSources} from '@lmco/smodule-analytics';
import {
  GOALS_ENABLED,
  GOALS_MAIN_MAIN_ENABLED,
  GOALS_RTE_ENABLED,
  GOALS_RTE_MAIN_ENABLED,
  publicFeatureFlagsApi,
} from '@lmco/smodule-feature-flags';
import {type GoalItem, goalStateToAnalyticsState} from './goals';
import type {Goal} from './server';

type FeatureFlag = Parameters<typeof publicFeatureFlagsApi.getFeatureState>[0];

/** Returns the feature flags that must all be on for a page to have goals. */
export const getFeatureFlags = (source: EGoalsSources): readonly FeatureFlag[] => {
  switch (source) {
    case EGoalsSources.RestaurantMain:
      return [GOALS_ENABLED, GOALS_RTE_ENABLED];
    case EGoalsSources.RteMainMain:
      return [GOALS_RTE_ENABLED, GOALS_ENABLED, GOALS_RTE_MAIN_ENABLED];
    case EGoalsSources.MainMain:
      return [GOALS_ENABLED, GOALS_MAIN_MAIN_ENABLED];
    default:
      return [GOALS_ENABLED];
  }
};

/** Returns whether a page has goals, and the effects that report the use of its feature flags. */
export const getIsGoalsEnabled = (source: EGoalsSources): readonly [boolean, readonly Effects[]] => {
  if (source === EGoalsSources.Profile) return [true, []];
  const reads = getFeatureFlags(source).map(publicFeatureFlagsApi.getFeatureState);
  return [reads.every(([{enabled}]) => enabled), reads.map(([, tracking]) => tracking)];
};

const ANALYTICS_SOURCES: Readonly<Partial<Record<EGoalsSources, string>>> = {
  [EGoalsSources.BalanceModal]: 'ads_achievements_modal_balance',
  [EGoalsSources.RetailerMain]: 'ads_achievements_retailer_main',
  [EGoalsSources.PostCheckout]: 'ads_achievements_postcheckout',
  [EGoalsSources.RestaurantMain]: 'ads_achievements_main_restaurant',
  [EGoalsSources.BrandScreen]: 'ads_achievements_brand_screen',
  [EGoalsSources.RteMainMain]: 'ads_achievements_main_restaurants',
  [EGoalsSources.Profile]: 'profile',
};

export const getAnalyticsSourceByGoalsSource = (source: EGoalsSources): string =>
  ANALYTICS_SOURCES[source] ?? 'ads_achievements_main';

export const getGoalClickedOrViewedEventData = (
  item: GoalItem,
  goal: Pick<Goal, 'id'>,
  shownGoals: readonly Pick<Goal, 'id'>[],
  source: EGoalsSources,
) => ({
  assetId: item.id,
  source: getAnalyticsSourceByGoalsSource(source),
  isMultistepGoal: 'children' in item,
  status: goalStateToAnalyticsState(item),
  ...('children' in item && {
    numberOfSteps: item.children.length,
    numberOfCompletedSteps: item.children.filter(({state}) => state === 'COMPLETED').length,
  }),
  ...(source !== EGoalsSources.Profile && {goalPosition: shownGoals.findIndex(({id}) => id === goal.id) + 1}),
});
