import type {Env} from '@lmco/core-runtime';
import {instId as orderId} from '@lmco/smodule-current-order';
import {FeatureFlagServiceInstance} from '@lmco/smodule-feature-flags';
import {makeAnswer, makeErrorAnswer} from '@lmco/smodule-http';
import {loyaltiesInstanceId} from '@lmco/smodule-loyalties';
import {beforeEach, expect, it, vi} from 'vitest';
import type {Flags, Msg, State} from './ids';
import {msgs} from './ids';
import {init, update} from './update';

const env = (flags: Partial<Flags>, isAuthorized = true, status = 'not_registered') =>
  ({
    id: 'banner',
    isAuthorized,
    flags: {bannerType: 'delayedAccruals', ...flags},
    state: {
      get: (id: string) =>
        ({
          [orderId]: {type: 'ready', data: {order: {number: 'C1'}}},
          [loyaltiesInstanceId]: status
            ? {type: 'LOADED', data: {loyalties: [{loyaltyId: 'olva_loyalty', status}]}}
            : {type: 'UNAUTHORIZED', data: {}},
        })[id],
    },
  }) as unknown as Env<Flags>;
const text = (effects: unknown) => JSON.stringify(effects);
const link = 'lumeco://loyalty_registration';
const received = (answer: ReturnType<typeof makeAnswer> | ReturnType<typeof makeErrorAnswer>) =>
  msgs.receivePromoBanner(answer as never);

beforeEach(() => {
  vi.spyOn(FeatureFlagServiceInstance, 'getIsFeatureFlagEnabled').mockReturnValue(false);
});

it('requests the banner for its place, but not for guests', () => {
  const begun = text(init(env({shipmentNumber: 'H7', storeId: 12}))[1]);
  for (const part of ['delayed_accruals', 'H7', '12', 'order_number=C1']) expect(begun).toContain(part);
  expect(text(init(env({}))[1])).not.toMatch(/shipment_number|store_id/);
  const [guest, effects] = init(env({}, false));
  expect([guest.type, text(effects)]).toEqual(['DISABLED', '[]']);
});

it('opens the server’s link, and disappears once the customer has joined', () => {
  const [joins, leaves] = [msgs.loyaltyStatusChanged(), msgs.loyaltyStatusChanged()];
  const walk = (...messages: readonly Msg[]) => {
    let [state, effects]: readonly [State, unknown] = init(env({}));
    let status = 'not_registered';
    for (const message of messages) {
      if (message === joins) status = 'registered';
      if (message === leaves) status = '';
      [state, effects] = update(message, state, env({}, true, status));
    }
    return {banner: state.bannerInfo?.delayedAccruals, text: text(effects)};
  };
  const shown = received(makeAnswer({delayedAccruals: {title: '45 бонусов', link}}));
  expect(walk(shown, msgs.pressLink()).text).toContain(link);
  expect(walk(shown, msgs.delayedAccuralsBannerViewed()).text).toContain('Promo Banner Viewed');
  // A refresh of the loyalties usually reports the same status again.
  expect(walk(shown, msgs.loyaltyStatusChanged()).text).toBe('[]');
  const joined = walk(shown, joins);
  expect([joined.banner?.title, joined.text.includes('delayed_accruals')]).toEqual(['45 бонусов', true]);
  expect(walk(shown, joins, received(makeAnswer({}))).banner).toBeUndefined();
  expect(walk(shown, received(makeErrorAnswer(500))).banner).toBeUndefined();
  // While the bonuses of a changed shipment are requested, the banner stays.
  const changed = walk(shown, msgs.requestPromoBanner());
  expect([changed.banner?.title, changed.text.includes('delayed_accruals')]).toEqual(['45 бонусов', true]);
  const left = walk(shown, leaves);
  expect([left.banner, left.text.includes('delayed_accruals')]).toEqual([undefined, false]);
});
