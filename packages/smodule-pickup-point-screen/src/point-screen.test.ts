/*
 * Checks which deep links open the pickup point screen, and how `update` treats answers that are
 * late, good or refused.
 */
import type {Env} from '@lmco/core-runtime';
import {makeAnswer, makeRefusal} from '@lmco/smodule-http';
import {DEEPLINK_EVENT_TYPE, parseDeepLink} from '@lmco/smodule-root';
import type {StoreDTO} from '@lmco/smodule-stores';
import {expect, it} from 'vitest';
import {deeplinkHandler} from './deeplink';
import {msgs} from './messages';
import {initialState} from './state';
import {update} from './update';

it.each([
  ['lumeco://pvz_retailers_list', true],
  ['lumeco://pvz_retailers_list/zoo?city=7', true],
  ['lumeco://landing/pvz_retailers_list', false],
])('%s opens it: %s', (link, isOpened) => {
  const data = {deeplink: parseDeepLink(link), isInitial: false} as never;
  // The effects are searched as text, so the test depends on the screen's name but not on how an
  // effect is built.
  const effects = JSON.stringify(deeplinkHandler.wakeUp({} as Env, {type: DEEPLINK_EVENT_TYPE, data}));
  expect(effects.includes('PickupPointStoresScreen')).toBe(isOpened);
});

it('lists places at pickup points only, and only for the present address', () => {
  const env = {id: 'points'} as unknown as Env;
  // Request 2 is the one awaited, so the answer marked 1 must leave the state as it was.
  const asking = {...initialState, request: 2};
  // The third store has no `pickupPoint` at all and must drop out like the second. `toMatchObject`
  // compares the length of arrays, so `[{id: 1}]` proves that both are gone.
  const stores = [{id: 1, pickupPoint: true}, {id: 2, pickupPoint: false}, {id: 3}] as StoreDTO[];
  const loaded = (request: number) => update(msgs.loaded(makeAnswer({stores}, request)), asking, env)[0];
  expect(loaded(1)).toEqual(asking);
  expect(loaded(2)).toMatchObject({type: 'Ready', stores: [{id: 1}]});
  expect(update(msgs.loaded(makeRefusal(0, undefined, 2)), asking, env)[0].type).toBe('Failed');
});
