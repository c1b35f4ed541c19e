import type {Env} from '@lmco/core-runtime';
import {pair} from '@lmco/core-runtime';
import {instanceModuleId as shelvesId} from '@lmco/smodule-shelves';
import {moduleIdCustomerSegmentation} from '@lmco/smodule-user-info';
import {expect, it} from 'vitest';
import {handleTriggerCheckLocation} from './api';
import type {CategorySlug} from './categories';
import {isCategorySelectionEnabled} from './changes';
import {instanceModuleId} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {State} from './state';
import {isVisible, selectCanOpenNewbiesPersonalization} from './state';
import {getSelectedCategoriesAndTitles} from './titles';
import {init, update} from './update';

type Given = {
  readonly isAuthorized?: boolean;
  readonly segments?: readonly string[] | null;
  readonly route?: string;
  readonly others?: Readonly<Record<string, unknown>>;
};
const envOf = ({isAuthorized = true, segments = [], route = 'StoreScreen', others}: Given = {}) => {
  const data = {segments: segments ?? [], subscribers: []};
  const states: Readonly<Record<string, unknown>> = {
    [moduleIdCustomerSegmentation]: {type: segments ? 'READY' : 'ERROR', data},
    ...others,
  };
  return {
    id: instanceModuleId,
    isAuthorized,
    currentTime: 7,
    currentRoute: {name: route},
    state: {get: (id: string) => states[id], has: (id: string) => id in states},
  } as unknown as Env;
};

const walk = (start: State, env: Env, ...messages: readonly Msg[]) => {
  let [state, effects] = [start, [] as unknown];
  for (const message of messages) [state, effects] = update(message, state, env);
  return {state, effects: JSON.stringify(effects)};
};

const unseen = msgs.lastVisitLoaded({key: '', item: null});
const told = msgs.segmentsReceived([]);
const begin = (given: Given = {}, ...messages: readonly Msg[]) =>
  walk(init(envOf(given))[0], envOf(given), ...messages).state;

it.each([
  ['a new customer', {}, [unseen, told], true],
  ['a guest', {isAuthorized: false}, [unseen, told], false],
  ['a customer who was asked before', {}, [msgs.lastVisitLoaded({key: '', item: '5'}), told], false],
  [
    'a customer who has answered on another device',
    {segments: ['regulars', 'zoo_survey']},
    [unseen, told],
    false,
  ],
  ['a failed request for the answers', {segments: null}, [unseen, told], false],
  ['answers that are still loading', {}, [unseen], false],
] as const)('asks only new customers: %s (%#)', (_, given, messages, isAsked) => {
  expect(selectCanOpenNewbiesPersonalization(begin(given, ...messages))).toBe(isAsked);
});

it('starts again for every customer, and forgets the previous one', () => {
  const left = walk(begin({}, unseen, told), envOf({isAuthorized: false}), msgs.authChanged(false));
  expect([left.state.type, left.effects.includes('newbiesPersonalizationViewedAt')]).toEqual([
    'HIDDEN',
    true,
  ]);
  const next = walk(left.state, envOf(), msgs.authChanged(true), unseen, told).state;
  expect(selectCanOpenNewbiesPersonalization(next)).toBe(true);
});

const toggle = (...slugs: readonly CategorySlug[]) => slugs.map(msgs.TOGGLE_PERSONALIZATION_CATEGORY);
const chosen = (state: State) => getSelectedCategoriesAndTitles(state).titles;

it('accepts categories up to the limit, in the order of the presses', () => {
  const {state} = walk(
    begin({}, unseen, told),
    envOf(),
    ...toggle('sport_survey', 'zoo_survey', 'rte_survey', 'grocery_survey', 'adult_survey', 'garden_survey'),
  );
  expect([chosen(state).length, isCategorySelectionEnabled(state)]).toEqual([5, false]);
  walk(state, envOf(), ...toggle('zoo_survey', 'adult_survey', 'grocery_survey'));
  expect(chosen(state)).toEqual(['Спорт и отдых', 'Рестораны']);
  walk(state, envOf(), ...toggle('sport_survey', 'rte_survey'));
  expect(isVisible(state) && state.data.isContinueButtonEnabled.get()).toBe(false);
});

it('saves the confirmed choice however the customer leaves, and doesn’t ask again', () => {
  const here = envOf({route: 'NEWBIES_PERSONALIZATION_SCREEN'});
  const {state} = walk(begin({}, unseen, told), here, ...toggle('zoo_survey'), msgs.FINISH_PERSONALIZATION());
  for (const way of [msgs.FINISH_PERSONALIZATION(), msgs.SKIP_PERSONALIZATION()]) {
    const left = walk(state, here, way);
    expect([left.state.type, left.effects.includes('{"segment":"zoo_survey"}')]).toEqual(['HIDDEN', true]);
    expect(walk(left.state, here, msgs.SKIP_PERSONALIZATION()).effects).toBe('[]');
  }
  const unsure = walk(state, here, msgs.RESELECT(), msgs.SKIP_PERSONALIZATION());
  expect(unsure.effects).not.toContain('zoo_survey');
});

it('opens only above the main screen', () => {
  const open = msgs.OPEN_NEWBIES_PERSONALIZATION_SCREEN();
  const state = begin({}, unseen, told);
  expect(walk(state, envOf(), open).effects).toContain('requestPopUp');
  expect(walk(state, envOf(), msgs.popUpAllowed()).effects).toContain('NEWBIES_PERSONALIZATION_SCREEN');
  expect(walk(state, envOf({route: 'HomeTabs'}), open).effects).toBe('[]');
});

it.each([
  ['a new customer what they like', true, {isReady: true, shelves: ['shop']}, true, ['OPEN_NEWBIES']],
  [
    'other customers whether the address is right',
    true,
    {isReady: true, shelves: ['shop']},
    false,
    ['TRIGGER_CHECK_GEOLOCATION_DISTANCE'],
  ],
  [
    'a new customer about the address if no store delivers there',
    true,
    {isReady: true, shelves: []},
    true,
    ['TRIGGER_CHECK_GEOLOCATION_DISTANCE'],
  ],
  ['nothing after the customer has left', false, {isReady: true, shelves: ['shop']}, true, []],
  ['nothing before the shelves have loaded', true, {isReady: false, shelves: []}, true, []],
])('makes the main screen ask %s', (_, isScreenFocused, shelves, isNew, asked) => {
  const others = {
    [instanceModuleId]: isNew ? begin({}, unseen, told) : {type: 'HIDDEN'},
    [shelvesId]: shelves,
  };
  const [, effects] = handleTriggerCheckLocation(envOf({others}))(pair({data: {isScreenFocused}}, []));
  expect(JSON.stringify(effects).match(/OPEN_NEWBIES|TRIGGER_CHECK_GEOLOCATION_DISTANCE/g) ?? []).toEqual(
    asked,
  );
});
