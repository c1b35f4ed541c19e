import {provideEnv} from '@lmco/core-runtime';
import {makeAnswer, makeErrorAnswer} from '@lmco/smodule-http';
import {beforeEach, expect, it, vi} from 'vitest';
import * as place from './address';
import type {Msg} from './messages';
import {brandZoneStoresMsgs as msgs} from './messages';
import type {ListKind, State} from './state';
import {selector} from './state';
import {init, update} from './update';

const liveAt = (street: string) => vi.spyOn(place, 'readAddress').mockReturnValue({street} as never);
beforeEach(() => void liveAt('Баумана'));

const walk = (from: State, ...messages: readonly Msg[]) => {
  let [state, effects] = [from, [] as unknown];
  for (const message of messages) [state, effects] = update(message, state, provideEnv('zones', undefined));
  return {state, effects: JSON.stringify(effects)};
};
const found = (type: ListKind, ...storesWithBrandZone: number[]) =>
  msgs.storesWithBrandZoneReceived(makeAnswer({storesWithBrandZone}, {type}));

it('keeps the result for one list when the other one loads or fails', () => {
  const {state} = walk(
    init()[0],
    found('delivery', 1, 2),
    found('pickup', 2, 3),
    msgs.storesWithBrandZoneReceived(makeErrorAnswer(500, undefined, {type: 'pickup'})),
  );
  expect(selector(state).storesWithBrandZone).toEqual([1, 2, 3]);
});

it('sends a request for other stores or another address, but not for every change of the cart', () => {
  const listed = walk(init()[0], msgs.updatePickUpStores([{id: 7}, {id: 8}]));
  expect(listed.effects).toContain('store_ids=7');
  expect(walk(listed.state, msgs.updatePickUpStores([{id: 7}, {id: 8}])).effects).not.toContain('store_ids');
  expect(walk(listed.state, msgs.addressChanged()).effects).not.toContain('store_ids');
  liveAt('Пушкина');
  expect(walk(listed.state, msgs.addressChanged()).effects).toContain('store_ids=7');
});
