import type {Env} from '@lmco/core-runtime';
import {makeAnswer, makeErrorAnswer} from '@lmco/smodule-http';
import type {StoreDTO, StoresAnswer} from '@lmco/smodule-stores';
import {expect, it} from 'vitest';
import type {JobFlags} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {State} from './state';
import {selectScreenState, selectStoreIndex} from './state';
import {init, update} from './update';

const shippingAddress = {city: 'Город', street: 'Улица', building: '1', lat: 56.3, lon: 44};
const env = {
  id: 'job',
  flags: {storeType: 'pharmacy', shippingAddress},
  state: {get: () => undefined, has: () => false},
} as unknown as Env<JobFlags>;

const walk = (start: State, ...messages: readonly Msg[]) => {
  let [state, effects] = [start, [] as unknown];
  for (const message of messages) [state, effects] = update(message, state, env);
  return {state, shown: selectScreenState(state), effects: JSON.stringify(effects)};
};
const [start, initEffects] = init(env);

const storeOf = (id: number, more: object = {}) =>
  ({id, retailer: {id, name: `Аптека ${id}`}, ...more}) as unknown as StoreDTO;
const loaded = (...stores: readonly StoreDTO[]) =>
  msgs.storesLoaded(makeAnswer({stores} as unknown as StoresAnswer));

it('loads the stores of the kind, and retries after a failure', () => {
  expect(JSON.stringify(initEffects)).toMatch(
    /label_code=pharmacy.*page=1&per_page=10|per_page=10.*label_code=pharmacy/,
  );
  expect(selectScreenState(start)).toMatchObject({isLoading: true, jobTitle: 'Аптеки', carouseItems: null});
  expect(selectStoreIndex(start, 7)).toBe(0);
  const failed = walk(start, msgs.storesLoaded(makeErrorAnswer(500, {})));
  expect(failed.shown).toMatchObject({isLoading: false, error: {status: 500}, sidForSuggestion: undefined});
  const afterRetry = walk(failed.state, msgs.reloadPressed());
  expect([afterRetry.shown.isLoading, afterRetry.effects.includes('stores?')]).toEqual([true, true]);
  const empty = walk(afterRetry.state, loaded());
  expect(empty.shown).toMatchObject({isReady: true, carouseItems: [], sidForSuggestion: undefined});
});

it.each([
  [{nextDelivery: {kind: 'on_demand'}, deliveryForecastText: '30–45 мин'}, '30–45 мин'],
  [{nextDelivery: {kind: 'on_demand'}}, '20–60 мин'],
  [{nextDelivery: {kind: 'planned', summaryV2: 'сегодня 15:00–16:00'}}, '15:00–16:00'],
  [{availableForPickup: true, pickupStartsAt: '10:00'}, 'Самовывоз\nc\u00a010:00'],
  [{}, 'Доставка\nнедоступна'],
])('shows when a store delivers: %j', (terms, time) => {
  const {shown} = walk(start, loaded(storeOf(7, {minimumOrderAmount: 1500, ...terms})));
  expect(shown.carouseItems).toMatchObject([
    {serverId: 7, time, minOrderAmount: expect.stringMatching(/^от 1.500 ₽$/)},
  ]);
});

it('opens one store at a time, after checking the customer’s age', () => {
  const {state, shown} = walk(start, loaded(storeOf(7), storeOf(8)));
  expect([shown.sidForSuggestion, selectStoreIndex(state, 8), selectStoreIndex(state, 9)]).toEqual([
    '7',
    1,
    -1,
  ]);
  const pressed = walk(state, msgs.selectStorePressed({serverId: 8}));
  expect(walk(pressed.state, msgs.selectStorePressed({serverId: 7})).effects).toBe('[]');
  const chosen = walk(pressed.state, msgs.ageConfirmed({extra: 8}));
  expect(chosen.effects).toMatch(/"storeId":8.*"lat":56.3/);
  const back = walk(
    chosen.state,
    msgs.storeSelected({ok: true, success: undefined}),
    msgs.selectStorePressedFinish(),
  );
  expect(walk(back.state, msgs.selectStorePressed({serverId: 7})).effects).not.toBe('[]');
});
