import type {Env} from '@lmco/core-runtime';
import {instId as orderId} from '@lmco/smodule-current-order';
import {FeatureFlagServiceInstance} from '@lmco/smodule-feature-flags';
import {makeAnswer, makeRefusal} from '@lmco/smodule-http';
import {beforeEach, expect, it, vi} from 'vitest';
import type {Flags, Msg, State} from './ids';
import {msgs} from './ids';
import {init, update} from './update';

const env = (flags: Partial<Flags>, isAuthorized = true) =>
  ({
    id: 'banner',
    isAuthorized,
    flags: {bannerType: 'delayedAccruals', ...flags},
    state: {
      get: (id: string) => (id === orderId ? {type: 'ready', data: {order: {number: 'C1'}}} : undefined),
    },
  }) as unknown as Env<Flags>;
const text = (effects: unknown) => JSON.stringify(effects);
const link = 'lumeco://loyalty_registration';
const received = (answer: ReturnType<typeof makeAnswer> | ReturnType<typeof makeRefusal>) =>
  msgs.receivePromoBanner(answer as never);

beforeEach(() => {
  vi.spyOn(FeatureFlagServiceInstance, 'getIsFeatureFlagEnabled').mockReturnValue(false);
});

it('asks for the place where it stands, and never for a guest', () => {
  const begun = text(init(env({shipmentNumber: 'H7', storeId: 12}))[1]);
  for (const part of ['delayed_accruals', 'H7', '12', 'order_number=C1']) expect(begun).toContain(part);
  expect(text(init(env({}))[1])).not.toMatch(/shipment_number|store_id/);
  const [guest, effects] = init(env({}, false));
  expect([guest.type, text(effects)]).toEqual(['DISABLED', '[]']);
});

it('leads where the service says, and is gone once the customer has joined', () => {
  const walk = (...messages: readonly Msg[]) => {
    let [state, effects]: readonly [State, unknown] = init(env({}));
    for (const message of messages) [state, effects] = update(message, state, env({}));
    return {banner: state.bannerInfo?.delayedAccruals, text: text(effects)};
  };
  const shown = received(makeAnswer({delayedAccruals: {title: '45 бонусов', link}}));
  expect(walk(shown, msgs.pressLink()).text).toContain(link);
  expect(walk(shown, msgs.delayedAccuralsBannerViewed()).text).toContain('Promo Banner Viewed');
  const joined = walk(shown, msgs.loyaltyStatusChanged());
  expect([joined.banner?.title, joined.text.includes('delayed_accruals')]).toEqual(['45 бонусов', true]);
  expect(walk(shown, msgs.loyaltyStatusChanged(), received(makeAnswer({}))).banner).toBeUndefined();
  expect(walk(shown, received(makeRefusal(500))).banner).toBeUndefined();
});
