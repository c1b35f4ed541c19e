import type {Env} from '@lmco/core-runtime';
import {pair} from '@lmco/core-runtime';
import {EGoalsSources, EState} from '@lmco/smodule-analytics';
import {LOYALTY_DISABLE_LOYALTY_FEATURES, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import {beforeEach, describe, expect, it, vi} from 'vitest';
import {
  filterGoalsByKind,
  getCompletedGoals,
  getCurrentGoals,
  getUpdatedGoals,
  goalStateToAnalyticsState,
} from './goals';
import {getGoalClickedOrViewedEventData, getIsGoalsEnabled} from './pages';
import {getPromoCode, getRewardText} from './reward-text';
import {makeGoal, makeGoalWithSteps, makeVariant} from './samples';
import {goalsBannersCarouselSelector, makeLoadedState} from './state';

let off: string[];
beforeEach(() => {
  off = [LOYALTY_DISABLE_LOYALTY_FEATURES.name];
  vi.spyOn(publicFeatureFlagsApi, 'getFeatureState').mockImplementation(({name}) =>
    pair({enabled: !off.includes(name), featureState: ''}, [{type: name}]),
  );
});

const withLoyalties = (state: unknown) => ({state: {get: () => state}}) as unknown as Env;
const idsOf = (goals: readonly {readonly id: string}[]) => goals.map(({id}) => id);

describe('goals that can be shown', () => {
  const both = makeGoal('both', [makeVariant('code', {type: 'PROMO'}), makeVariant('bonuses')]);
  const steps = makeGoalWithSteps('steps', [{type: 'CASHBACK'}, {type: 'CASHBACK'}]);
  const goals = [both, steps, makeGoal('empty', [])];
  const variantsIn = (env: Env) =>
    filterGoalsByKind(goals, env).map(goal => idsOf('variants' in goal ? goal.variants : goal.children));

  it('shows only promo codes while the bonus programme is unavailable', () => {
    expect(variantsIn(withLoyalties(undefined))).toEqual([['code']]);
    expect(variantsIn(withLoyalties({type: 'LOADING', data: {}}))).toEqual([['code']]);
    const all = [
      ['code', 'bonuses'],
      ['steps-1', 'steps-2'],
    ];
    expect(variantsIn(withLoyalties({type: 'LOADED', data: {loyalties: []}}))).toEqual(all);
    // While the loyalties are requested again, no goal disappears.
    expect(variantsIn(withLoyalties({type: 'REFETCHING', data: {loyalties: []}}))).toEqual(all);
    off = [];
    expect(variantsIn(withLoyalties({type: 'LOADED', data: {loyalties: []}}))).toEqual([['code']]);
  });

  it('shows a goal in the carousel until the customer hides it', () => {
    const featureFlags = {isRetailerGoalsEnabled: true, other: 1};
    const show = (hiddenGoalsIds: string[]) =>
      goalsBannersCarouselSelector(makeLoadedState({goals: [both, steps], hiddenGoalsIds, featureFlags}));
    expect(show(['both'])).toMatchObject({type: 'LOADED_STATE', data: {goals: [steps]}});
    expect(show(['both', 'steps'])).toEqual({
      type: 'EMPTY_STATE',
      data: {hiddenGoalsIds: ['both', 'steps'], featureFlags: {isRetailerGoalsEnabled: true}},
    });
  });
});

it('sorts goals into current and completed ones', () => {
  const goals = [
    makeGoal('halfway', [makeVariant('a', {state: 'COMPLETED'}), makeVariant('b')]),
    makeGoal('missed', [makeVariant('c', {state: 'FAILED'})]),
    {...makeGoalWithSteps('steps', [{}]), state: 'COMPLETED'},
  ];
  expect(idsOf(getCurrentGoals(goals))).toEqual(['halfway']);
  expect(idsOf(getCompletedGoals(goals))).toEqual(['halfway', 'steps']);
});

it('keeps only the chosen variant of a selected goal', () => {
  const variants = [makeVariant('a'), makeVariant('b')];
  const other = makeGoal('other', variants);
  const [first, second] = getUpdatedGoals(
    [null, makeGoal('goal', variants), other],
    'goal',
    variants[1],
    false,
    true,
  );
  expect(first).toMatchObject({
    state: 'SELECTED',
    isUpdated: true,
    variants: [{id: 'b', state: 'SELECTED', title: 'a'}],
  });
  expect(second).toBe(other);
});

it('reads every feature flag of a page, and none for the profile', () => {
  off.push('goals_rte_enabled');
  const [isEnabled, effects] = getIsGoalsEnabled(EGoalsSources.RteMainMain);
  expect([isEnabled, effects.length]).toEqual([false, 3]);
  off.push('goals_enabled');
  expect(getIsGoalsEnabled(EGoalsSources.Profile)).toEqual([true, []]);
});

it('reports the progress of a goal and its position', () => {
  const progress = (completed: number) => ({description: '', parts: [{completed}]});
  const stateOf = (completed?: number) =>
    goalStateToAnalyticsState({
      state: 'SELECTED',
      progress: completed === undefined ? {description: ''} : progress(completed),
    });
  expect([stateOf(), stateOf(0), stateOf(1)]).toEqual([
    EState.ChosenNotStarted,
    EState.ChosenNotStarted,
    EState.ChosenWithProgress,
  ]);
  const steps = makeGoalWithSteps('steps', [{state: 'COMPLETED'}, {}]);
  const goals = [makeGoal('first', [makeVariant('a')]), steps];
  expect(getGoalClickedOrViewedEventData(steps, steps, goals, EGoalsSources.MainMain)).toEqual({
    assetId: 'steps',
    source: 'ads_achievements_main',
    isMultistepGoal: true,
    status: EState.NotChosen,
    numberOfSteps: 2,
    numberOfCompletedSteps: 1,
    goalPosition: 2,
  });
  expect(
    getGoalClickedOrViewedEventData(makeVariant('a'), goals[0]!, goals, EGoalsSources.Profile),
  ).not.toHaveProperty('goalPosition');
});

it('distinguishes an issued promo code from a promised one', () => {
  const reward = {value: 'ЦЕЛЬ300', params: {type: 'PROMO'}, url: ''};
  expect([getPromoCode(reward), getRewardText(reward)]).toEqual(['ЦЕЛЬ300', 'Промокод ЦЕЛЬ300']);
  const promised = {...reward, value: 'Промо'};
  expect([getPromoCode(promised), getRewardText(promised)]).toEqual([undefined, 'Промокод']);
});
