import type {Env} from '@lmco/core-runtime';
import {pair} from '@lmco/core-runtime';
import type {Goal, GoalModalFlags} from '@lmco/fmodule-goals';
import {goals} from '@lmco/fmodule-goals';
import {EGoalsSources} from '@lmco/smodule-analytics';
import {publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import {makeAnswer, makeErrorAnswer} from '@lmco/smodule-http';
import {beforeEach, expect, it, vi} from 'vitest';
import type {Msg} from './messages';
import {msgs} from './messages';
import {init, update} from './update';

beforeEach(() => {
  vi.spyOn(publicFeatureFlagsApi, 'getFeatureState').mockReturnValue(
    pair({enabled: false, featureState: ''}, []),
  );
});

const goalWith = (...variants: readonly string[]) =>
  ({
    id: 'winter',
    kind: 'PLAIN',
    variants: variants.map(id => ({
      id,
      state: 'AVAILABLE',
      reward: {value: '', url: '', params: {type: 'PROMO'}},
    })),
  }) as unknown as Goal;

const fromBanner: GoalModalFlags = {goalId: 'winter', source: EGoalsSources.MainMain};

/** `known` holds the goals that the banner has already loaded. */
const walk = (flags: GoalModalFlags, known: readonly Goal[], ...messages: readonly Msg[]) => {
  const service = {pages: [{source: 'main_main', goals: known}], rulesUrl: 'https://rules.test'};
  const env = {
    id: 'sheet',
    flags,
    state: {get: (id: string) => (id === goals.id ? service : undefined)},
  } as unknown as Env<GoalModalFlags>;
  let [state, effects] = init(env);
  for (const message of messages) [state, effects] = update(message, state, env);
  return {state, effects, text: JSON.stringify(effects)};
};
const received = (answer: unknown) => msgs.handleResponse(answer as never);

it('shows the goal known from the banner at once, and keeps it if the request fails', () => {
  expect(walk(fromBanner, []).state.type).toBe('LOADING_STATE');
  expect(walk(fromBanner, [], received(makeErrorAnswer(500))).state.type).toBe('ERROR_STATE');
  const known = walk(fromBanner, [goalWith('few')], received(makeErrorAnswer(0)));
  expect(known.state).toMatchObject({type: 'LOADED_STATE', data: {variantId: 'few'}});
});

it('selects the variant that the customer is viewing, as long as it exists', () => {
  const goal = goalWith('few', 'many');
  const look = msgs.showVariant('many');
  const refreshed = received(makeAnswer({data: goal}));
  expect(walk(fromBanner, [goal], look, refreshed, msgs.selectGoal()).text).toContain('"variantId":"many"');
  const narrowed = msgs.goalsChanged({source: 'main_main', goals: [goalWith('few')]});
  expect(walk(fromBanner, [goal], look, narrowed, msgs.selectGoal()).text).toContain('"variantId":"few"');
});

it('copies a promo code to the clipboard and for the next order, and shows one snackbar', () => {
  const {text} = walk(fromBanner, [goalWith('few')], msgs.copyPromocodePress('ЦЕЛЬ300'));
  expect(text).toMatch(/ЦЕЛЬ300.*"showSnackbar":false.*GoalsBanner.*Промокод скопирован/);
});

it('shows a completed step with a link to the rules', () => {
  const steps = {
    id: 'winter',
    kind: 'COMPOSITE_PARENT',
    children: [{id: 'first', step: 1}],
  } as unknown as Goal;
  const news = {goalId: 'winter', childId: 'first'};
  const opened = walk({news}, [steps], msgs.clickRulesUrl());
  expect(opened.state).toMatchObject({type: 'NEW_COMPLETED_CHILD_STATE', data: {child: {step: 1}}});
  expect(opened.text).toContain('https://rules.test');
  expect(walk({news: {goalId: 'winter'}}, [steps]).state.type).toBe('NEW_COMPLETED_GOAL_STATE');
});
