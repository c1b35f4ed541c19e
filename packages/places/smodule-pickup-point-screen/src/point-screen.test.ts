import type {Env} from '@lmco/core-runtime';
import {makeAnswer, makeErrorAnswer} from '@lmco/smodule-http';
import type {PickupPointsState} from '@lmco/smodule-pickup-points';
import {DEEPLINK_EVENT_TYPE, parseDeepLink} from '@lmco/smodule-root';
import type {StoreDTO} from '@lmco/smodule-stores';
import {expect, it} from 'vitest';
import {deeplinkHandler} from './deeplink';
import {msgs} from './messages';
import {getShops} from './shops';
import {initialState} from './state';
import {update} from './update';

it.each([
  ['lumeco://pvz_retailers_list', true],
  ['lumeco://pvz_retailers_list/zoo?city=7', true],
  ['lumeco://landing/pvz_retailers_list', false],
])('%s opens the screen: %s', (link, isOpened) => {
  const data = {deeplink: parseDeepLink(link), isInitial: false} as never;
  const effects = JSON.stringify(deeplinkHandler.wakeUp({} as Env, {type: DEEPLINK_EVENT_TYPE, data}));
  expect(effects.includes('PickupPointStoresScreen')).toBe(isOpened);
});

it('lists only pickup points near the current address', () => {
  const env = {id: 'points'} as unknown as Env;
  const asking = {...initialState, request: 2};
  const stores = [{id: 1, pickupPoint: true}, {id: 2, pickupPoint: false}, {id: 3}] as StoreDTO[];
  const loaded = (request: number) => update(msgs.loaded(makeAnswer({stores}, request)), asking, env)[0];
  expect(loaded(1)).toEqual(asking);
  expect(loaded(2)).toMatchObject({type: 'Ready', stores: [{id: 1}]});
  expect(update(msgs.loaded(makeErrorAnswer(0, undefined, 2)), asking, env)[0].type).toBe('Failed');
});

it('lists each retailer once, and says that there are none only when everything is loaded', () => {
  const point = (id: string, retailerId: string, distance: number) => ({
    uuid: id,
    id,
    storeId: null,
    retailerId,
    distance,
  });
  const stores = [point('12', '1', 900), point('11', '1', 300), point('21', '2', 300)];
  const points: PickupPointsState = {type: 'READY', data: {stores, retailersIds: ['1', '2']}};
  const place = (id: number, retailer: number) => ({id, retailer: {id: retailer}}) as StoreDTO;
  const places = [place(12, 1), place(11, 1), place(21, 2), place(31, 3)];
  const known = {type: 'Ready', stores: places, request: 1} as const;
  expect(getShops(points, known)).toEqual({type: 'Ready', shops: [places[1], places[2]]});

  const empty = {type: 'Ready', shops: []};
  expect(getShops({type: 'INITIAL'}, known).type).toBe('Loading');
  expect(getShops(points, {...known, type: 'Loading'}).type).toBe('Loading');
  expect(getShops({type: 'DISABLED'}, known)).toEqual(empty);
  expect(getShops({type: 'INITIAL'}, {...initialState, type: 'Ready'})).toEqual(empty);
});
