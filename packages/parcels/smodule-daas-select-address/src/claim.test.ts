import {none, pair} from '@lmco/core-runtime';
import {publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import {makeAnswer, makeRefusal} from '@lmco/smodule-http';
import type {ClaimInfoAnswer} from '@lmco/utils-claims';
import {expect, it, vi} from 'vitest';
import type {ClaimEnv} from './claim';
import {claimHandlers, handleCreateClaimResponse} from './claim';
import type {State} from './state';
import {initialState, leaveRoute} from './state';

const place = {lat: 56.5, lon: 44.9, displayText: 'улица Мира, 1'};
const phone = '+79160000000';
const filled: State = {
  ...initialState,
  from: place,
  to: place,
  price: '350',
  form: {from: {phone}, to: {phone}},
  paymentTools: {type: 'loaded', data: {tools: [], selectedToolId: '7'}},
};

let uuids = 0;
const env = (isAuthorized = true): ClaimEnv =>
  ({randomUuid: `key-${++uuids}`, navigationRootState: undefined, isAuthorized}) as never;
const text = (effects: unknown) => JSON.stringify(effects);
const keyIn = (effects: unknown) => /idempotency_?[kK]ey\W+(key-\d+)/.exec(text(effects))?.[1];

const created = (costValue: unknown, id: unknown = 'A1') => makeAnswer({data: {id, costValue}});

it.each([
  ['350', 350, undefined],
  ['350', 349, undefined],
  ['350', 351, 1],
  ['350.50', 350.5, undefined],
  ['350 ₽', 350, undefined],
  ['', 351, 351],
])('a shown price of "%s" and a cost of %s ask for consent by %s', (price, cost, change) => {
  const [state, effects] = handleCreateClaimResponse(created(cost), {...filled, price, loading: true}, env());
  expect(state.loading).toBe(true);
  expect(text(effects).includes('/approve')).toBe(change === undefined);
  if (change !== undefined) expect(text(effects)).toContain(`"priceChange":${change}`);
});

it.each([
  ['a lost connection', makeRefusal(0)],
  ['no price', created(undefined)],
  ['no id', created(350, '')],
])('%s calls nobody, and frees the button', (_, answer) => {
  const [state, effects] = handleCreateClaimResponse(answer, {...filled, loading: true}, env());
  expect([state.loading, text(effects).includes('approve')]).toEqual([false, false]);
  expect(text(effects)).toContain('Что-то пошло не так');
});

it('says what is missing before anything is sent', () => {
  const press = (fields: Partial<State>) =>
    text(claimHandlers.createClaimRequest({...filled, ...fields}, undefined, env())[1]);
  expect(press({form: {from: {}, to: {phone}}})).toContain('номер отправителя');
  expect(press({form: {from: {phone}, to: {phone: '+7916'}}})).toContain('номер получателя');
  expect(press({paymentTools: initialState.paymentTools})).toContain('способ оплаты');
});

it('says nothing of a price to whoever has left, and keeps it when another question is answered', () => {
  const idle = {...filled, attempt: {key: 'k', order: '', route: '', id: 'A1', costValue: 400}};
  const [state, effects] = claimHandlers.claimCreated(idle, created(351), env());
  expect([state, text(effects)]).toEqual([idle, '[]']);
  const cancel = (state: State) => claimHandlers.CANCEL_CLAIM_APPROVE(state, undefined, env())[0];
  expect([cancel(idle).price, cancel({...idle, loading: true}).price]).toEqual(['350', '400']);
});

it('has a guest sign in before paying, and then knows their cards', () => {
  const guest = {...filled, paymentTools: initialState.paymentTools};
  const [waiting, effects] = claimHandlers.createClaimRequest(guest, undefined, env(false));
  expect([waiting.loading, text(effects).includes('AuthorizationStack')]).toEqual([false, true]);
  const [, asking] = claimHandlers.signedIn(waiting, {}, env());
  expect(text(asking)).toContain('payment_tools');
});

it('sends the same order under the same key, and another one under another', () => {
  const press = (state: State) => claimHandlers.createClaimRequest(state, undefined, env());
  const [first, effects] = press(filled);
  expect(press(first)[1]).toEqual([]);
  const again = {...first, loading: false};
  expect(keyIn(press(again)[1])).toBe(keyIn(effects));
  expect(keyIn(press({...again, to: {...place, lat: 1}})[1])).not.toBe(keyIn(effects));
});

it('asks whether a courier was called when nobody has answered, before it calls another', () => {
  vi.spyOn(publicFeatureFlagsApi, 'getIsFeatureFlagEnabled').mockReturnValue(pair(false, none()));
  const attempt = {key: 'k', order: '', route: '', id: 'A1'};
  const lost = makeRefusal(0, undefined, {id: 'A1'});
  const [unsure, asking] = claimHandlers.claimApproved({...filled, attempt, loading: true}, lost, env());
  expect(text(asking)).toContain('daas/claims/A1');
  const checked = (status: string, isPressed: boolean) =>
    makeAnswer({data: {status, routePoints: []}} as never as ClaimInfoAnswer, {isPressed});
  const [done] = claimHandlers.claimChecked(unsure, checked('accepted', false), env());
  expect(done).toMatchObject({loading: false, attempt: undefined, from: undefined});

  const [idle] = claimHandlers.claimChecked(unsure, makeRefusal(0, undefined, {isPressed: false}), env());
  const [waiting, second] = claimHandlers.createClaimRequest(idle, undefined, env());
  expect([text(second).includes('daas/claims/A1'), keyIn(second)]).toEqual([true, undefined]);
  const [, creating] = claimHandlers.claimChecked(waiting, checked('new', true), env());
  expect(keyIn(creating)).toBeDefined();
});

it.each([
  ['another way', 1, 'accepted', false, true],
  ['the same way, on which a courier is', place.lat, 'accepted', true, false],
  ['the same way, whose parcel has arrived', place.lat, 'shipped', true, true],
])('after an unclear call of an earlier visit, %s', (_, lat, status, isChecked, isCreated) => {
  vi.spyOn(publicFeatureFlagsApi, 'getIsFeatureFlagEnabled').mockReturnValue(pair(false, none()));
  const [ordered] = claimHandlers.createClaimRequest(filled, undefined, env());
  const unsure = {...ordered, attempt: {...ordered.attempt!, id: 'A1', isUncertain: true}};
  const again = {...leaveRoute(unsure), ...filled, to: {...place, lat}, attempt: leaveRoute(unsure).attempt};
  const [waiting, effects] = claimHandlers.createClaimRequest(again, undefined, env());
  expect(text(effects).includes('daas/claims/A1')).toBe(isChecked);
  const known = makeAnswer({data: {status, routePoints: []}} as never as ClaimInfoAnswer, {isPressed: true});
  const last = isChecked ? claimHandlers.claimChecked(waiting, known, env())[1] : effects;
  const key = keyIn(last);
  expect(key !== undefined).toBe(isCreated);
  expect(key).not.toBe(ordered.attempt!.key);
});
