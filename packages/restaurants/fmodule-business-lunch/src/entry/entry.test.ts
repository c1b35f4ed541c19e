import type {Env} from '@lmco/core-runtime';
import {none, pair} from '@lmco/core-runtime';
import {
  BUSINESS_LUNCH_ENABLED,
  IS_CART_SERVICE_ENABLED,
  publicFeatureFlagsApi,
} from '@lmco/smodule-feature-flags';
import {makeAnswer, makeErrorAnswer} from '@lmco/smodule-http';
import {expect, it, vi} from 'vitest';
import {handleDeeplinks} from '../deeplink';
import type {EntrypointFlags} from '../ids';
import {makeDish} from '../shared/example';
import type {BusinessLunchDTO} from '../shared/records';
import {convertBusinessLunchDto} from '../shared/records';
import type {Msg} from './messages';
import {msgs} from './messages';
import {selectEntrypoint} from './selectors';
import type {State} from './state';
import {init, update} from './update';

const env = {
  id: 'shelf',
  randomUuid: 'new',
  flags: {source: 'main_page'},
  state: {get: () => undefined},
} as unknown as Env<EntrypointFlags>;

const lunch = (storeId: number, totalPrice: number): BusinessLunchDTO => ({
  storeId,
  retailerName: `Кафе ${storeId}`,
  dishSets: [
    {totalPrice, dishes: [makeDish('soup', totalPrice)]},
    {totalPrice: 1, dishes: []},
  ],
});
const answer = (count: number, ...shelves: readonly BusinessLunchDTO[]) =>
  msgs.handleShelfResponse(makeAnswer({shelves: [...shelves], count}));

const begin = () => {
  let state: State = {type: 'Init', data: {isCartServiceEnabled: true, isOnScreen: false}};
  const send = (message: Msg): string => {
    const [after, effects] = update(message, state, env);
    state = after;
    return JSON.stringify(effects);
  };
  return {send, read: () => state};
};

it('requests combos only where they are shown, and keeps them if a refresh fails', () => {
  const {send, read} = begin();
  expect(send(msgs.shown())).toContain('{\\"coordinates\\":{}}');
  send(msgs.handleShelfResponse(makeErrorAnswer(0)));
  // The shelf keeps its place until the customer scrolls to it. Then the request is repeated, and the shelf
  // disappears only if that fails too.
  expect(selectEntrypoint(read()).isLoading).toBe(true);
  expect(send(msgs.setIsOnScreen(true))).toContain('business_lunch/shelf');
  send(msgs.handleShelfResponse(makeErrorAnswer(0)));
  expect(selectEntrypoint(read())).toMatchObject({isLoading: false, businessLunches: []});
  send(answer(9, lunch(1, 500), lunch(2, 600)));
  expect(send(msgs.shown())).toBe('[]');
  expect(send(msgs.refresh())).toContain('business_lunch/shelf');
  send(msgs.handleShelfResponse(makeErrorAnswer(500)));
  expect(selectEntrypoint(read())).toMatchObject({count: 9, businessLunches: [{storeId: 1}, {storeId: 2}]});
});

it('reports a combo only if it is really visible', () => {
  const {send, read} = begin();
  const seen = convertBusinessLunchDto(lunch(2, 600));
  send(msgs.setIsOnScreen(true));
  expect(send(msgs.itemViewed(seen))).toBe('[]');
  send(answer(2, lunch(1, 500), lunch(2, 600)));
  const report = send(msgs.itemViewed(seen));
  expect(report).toContain('Restaurant Combo Lunch Shelf Viewed');
  expect(report).toContain('"shelfFilling":[1,2],"shelfLength":2,"productsSku":["soup"]');
  send(msgs.setIsOnScreen(false));
  expect(send(msgs.itemViewed(seen))).toBe('[]');
  send(answer(1, lunch(1, 500)));
  expect(read().data).toMatchObject({isOnScreen: false, visibleLunch: {storeId: 2}});
  // This restaurant has no combo.
  send(msgs.setIsOnScreen(true));
  expect(send(msgs.itemViewed({...seen, dishSet: undefined}))).toBe('[]');
});

it('opens a combo to be changed or ordered', () => {
  const opened = begin().send(msgs.change(convertBusinessLunchDto(lunch(2, 600))));
  expect(opened).toContain('"name":"RESTAURANTS_COMBO_CUSTOMIZATION"');
  expect(opened).toContain('"price":600');
});

const switchOn = (...on: readonly {readonly name: string}[]) =>
  vi
    .spyOn(publicFeatureFlagsApi, 'getFeatureState')
    .mockImplementation(flag => pair({enabled: on.some(({name}) => name === flag.name)}, none()) as never);

it('offers no combos with the older cart', () => {
  switchOn(BUSINESS_LUNCH_ENABLED);
  const [state] = init();
  expect(selectEntrypoint(state)).toMatchObject({isLoading: false, businessLunches: []});
  for (const message of [msgs.shown(), msgs.setIsOnScreen(true), msgs.refresh()])
    expect(JSON.stringify(update(message, state, env)[1])).toBe('[]');
});

it.each([
  ['rte_combo_lunch', [BUSINESS_LUNCH_ENABLED, IS_CART_SERVICE_ENABLED], 'COMBO_LIST_SCREEN'],
  ['rte_combo_lunch', [BUSINESS_LUNCH_ENABLED], 'RESTAURANTS_LIST'],
  ['rte_combo_lunch', [IS_CART_SERVICE_ENABLED], undefined],
  ['restaurants', [BUSINESS_LUNCH_ENABLED, IS_CART_SERVICE_ENABLED], undefined],
])('follows a link to %s with %o', (kind, flags, opened) => {
  switchOn(...flags);
  const event = {data: {deeplink: {pathFragments: [kind]}}} as never;
  const order = {data: {lastShipAddress: {lat: 56, lon: 45}}};
  const atHome = {...env, state: {get: () => order}};
  const effects = JSON.stringify(handleDeeplinks.wakeUp(atHome as never, event));
  expect(/COMBO_LIST_SCREEN|RESTAURANTS_LIST/.exec(effects)?.[0]).toBe(opened);
});
