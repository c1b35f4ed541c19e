/*
 * Checks the module without rendering: the tests call `init`, `update` and the helpers directly,
 * and compare the returned state and effects. Effects are never run; they are matched as plain
 * data or as serialized text. The cases cover presses on a person, a retry, the reading of
 * partners, the titles and the navigation after a rating.
 */
import type {Effects, Env} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {COMMENT_RATING_SCREEN, FINAL_RATING_SCREEN} from '@lmco/fmodule-order-rate';
import {makeAnswer, makeErrorAnswer} from '@lmco/smodule-http';
import {expect, it} from 'vitest';
import {makeNavigateTipsEffects} from './api';
import type {OrderTipsFlags} from './ids';
import {msgs} from './messages';
import type {ShippingPartner} from './server';
import {FullShippingPartnerSchema, ShippingPartnersResponseSchema} from './server';
import {makeHumaneTorvenTipsTitle} from './title';
import {init, update} from './update';

/**
 * `id` has to be a single digit: it follows eleven zeros, and the last group of a valid ID has
 * exactly twelve characters.
 */
const partner = (id: number, more: Partial<ShippingPartner> = {}): ShippingPartner => ({
  uuid: `00000000-0000-4000-a000-00000000000${id}`,
  name: 'Руслан',
  goal: '',
  description: '',
  role: 'driver',
  tipsEnabled: true,
  workPeriod: '2 года',
  birthday: false,
  performedOrdersCount: 3,
  ...more,
});
const [courier, shopper] = [partner(1), partner(2, {role: 'shopper', tipsEnabled: false})];

const env = {
  id: 'tips',
  flags: {order: {number: 'R1'}, shipmentNumber: 'S1', source: 'review'},
  state: new Map(),
} as unknown as Env<OrderTipsFlags>;

// The patterns also fix the order in the serialized effects, such as the role before the
// preselected ID. An empty ID goes on to the transfer without a preselected person, while an ID
// that isn't in the list is refused.
it.each([
  ['who accepts tips', courier.uuid, /courier.*"preselectedShippingPartnerUuid":"0/s],
  ['without an ID', '', /"partnerRole":"none".*"preselectedShippingPartnerUuid":""/s],
  ['who doesn’t accept tips', shopper.uuid, /Сотрудник пока.*"failReason":"not_enabled".*picker/s],
  ['who isn’t in the list', partner(3).uuid, /Сотрудник пока.*"failReason":"not_enabled".*-000000000003/s],
])('handles a press on a person: %s', (_, uuid, done) => {
  const [loading] = init(env);
  const [loaded] = update(
    msgs.shippingPartnersReceived(makeAnswer({data: [courier, shopper]})),
    loading,
    env,
  );
  const [state, effects] = update(msgs.orderTipsForPartnerPressed({uuid}), loaded, env);
  expect(JSON.stringify(effects)).toMatch(done);
  // `toBe` checks for the same object: a press acts only through effects.
  expect(state).toBe(loaded);
});

// The flag is cleared by the press itself, before a second answer arrives.
it('allows a retry if the people can’t be loaded', () => {
  const [failed] = update(msgs.shippingPartnersReceived(makeErrorAnswer(0)), init(env)[0], env);
  const [again, effects] = update(msgs.retryPressed(), failed, env);
  expect([failed.hasFailed, again.hasFailed]).toEqual([true, false]);
  expect(JSON.stringify(effects)).toContain('S1/shipping_performers');
});

it('reads only the requested fields of a partner, and skips partners that can’t be read', () => {
  const achievements = [{imageUrl: '', imageMiniUrl: '', title: '', description: ''}];
  const sent = {...courier, achievements, tipsTransferEnabled: true, phone: '+7'};
  const read = (one: object) =>
    z.safeParse(ShippingPartnersResponseSchema, {data: [courier, one]}).data?.data;
  // The short schema drops the achievements, the transfer flag and the phone, so the result equals
  // `courier`. The full schema drops only the phone.
  expect(read(sent)).toEqual([courier, courier]);
  expect(z.parse(FullShippingPartnerSchema, sent)).toEqual({
    ...courier,
    achievements,
    tipsTransferEnabled: true,
  });
  // "12" isn't a full ID, and "face.png" has no http address. Each makes its own item unreadable,
  // but the valid courier next to it is kept.
  expect([read({...sent, uuid: '12'}), read({...sent, avatarUrl: 'face.png'})]).toEqual([
    [courier],
    [courier],
  ]);
});

it.each([
  ['Анна', 'review', 'Анна, спасибо за\u00a0оценку!'],
  ['', 'review', 'Спасибо за\u00a0оценку!'],
  ['Анна', 'order_details', 'Анна, спасибо за\u00a0доброту!'],
  ['', 'order_details', 'Спасибо за\u00a0доброту!'],
])('thanks the customer "%s" who comes from "%s"', (name, source, title) => {
  expect(makeHumaneTorvenTipsTitle(name, source)).toBe(title);
});

it('replaces the screens of the rating with the people who worked on the order', () => {
  const routes = ['HomeTabs', COMMENT_RATING_SCREEN, 'OrderScreen', FINAL_RATING_SCREEN].map(name => ({
    name,
  }));
  // Index 3 points at the final rating screen. Two of the four routes belong to the rating, so two
  // remain and the new index is 2 - 1 = 1, the order screen.
  const rating = {id: 'rate', navigationRootState: {key: 'root', index: 3, routes}} as unknown as Env;
  const reviewableShipment = {order: {number: 'R1'}, number: 'S1'};
  const [reset, spawn] = makeNavigateTipsEffects(rating, {reviewableShipment}) as readonly Effects[];
  expect(reset).toMatchObject({
    data: {key: 'root', index: 1, routes: [{name: 'HomeTabs'}, {name: 'OrderScreen'}]},
  });
  expect(spawn).toMatchObject({data: {flags: {shipmentNumber: 'S1', source: 'review'}}});
  expect(makeNavigateTipsEffects(rating, {})).toMatchObject({
    data: {name: FINAL_RATING_SCREEN, params: {instanceID: 'rate'}},
  });
});
