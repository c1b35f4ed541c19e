import type {Env} from '@lmco/core-runtime';
import {asModuleId} from '@lmco/core-runtime';
import {beforeEach, expect, it, vi} from 'vitest';
import type {Msg} from './messages';
import {
  makeCurrentOrderChanged,
  makePromocodeTimeredBannerClosed,
  makePromocodeTimeredBannerViewed,
  makeReceiveFirstBannerViewTimestamp,
  makeSetBannerConfig,
  makeTickTimer,
} from './messages';
import type {BannerConfig, State} from './state';
import {selectTimerRemainPercent, selectTimerText} from './state';
import {init, update} from './update';

const promo = vi.hoisted(() => ({copied: null as string | null}));
vi.mock('@lmco/smodule-app-config', () => ({getAppConfigFromEnv: () => ({mobileExtend: {}})}));
vi.mock('@lmco/smodule-promo-code', () => ({
  getAppliedPromoCodeFromEnv: () => null,
  getCopiedPromoCodeFromEnv: () => promo.copied,
  promoCode: {start: () => []},
  publicPromoCodeApi: {subscribe: () => [], unsubscribe: () => []},
}));

const config: BannerConfig = {promocode: 'ЧАС150', text: '−150 ₽', timerSeconds: 3600, maxCompletedOrders: 3};
const START = Date.UTC(2026, 0, 15);
const stored = (timestamp: number, promocode = config.promocode) =>
  makeReceiveFirstBannerViewTimestamp({key: '', item: JSON.stringify({promocode, timestamp})});
const none = makeReceiveFirstBannerViewTimestamp({key: '', item: null});

beforeEach(() => {
  promo.copied = null;
});

/** A message, and how many seconds after the start it arrives. */
type Step = readonly [seconds: number, message: Msg];

const walk = (...steps: readonly Step[]) => {
  const envAt = (seconds: number) =>
    ({
      id: asModuleId('banner'),
      currentTime: START + seconds * 1000,
      state: {get: () => undefined, has: () => false},
    }) as unknown as Env;
  let [state]: readonly [State, ...unknown[]] = init(envAt(0));
  let effects = '';
  for (const [seconds, message] of steps) {
    const [after, more] = update(message, state, envAt(seconds));
    state = after;
    effects = JSON.stringify(more);
  }
  return {type: state.type, text: selectTimerText(state), percent: selectTimerRemainPercent(state), effects};
};
const configured: Step = [0, makeSetBannerConfig(config)];

it.each<[string, readonly Step[], object]>([
  [
    "the full time if the customer hasn't seen the banner before",
    [configured, [500, none]],
    {type: 'VISIBLE', text: '01:00:00'},
  ],
  [
    'half of the time after half an hour',
    [configured, [1800, stored(START)]],
    {type: 'VISIBLE', text: '00:30:00', percent: 50},
  ],
  ['nothing if the time was over before the start', [configured, [3600, stored(START)]], {type: 'EXPIRED'}],
  ['the full time again for a new code', [configured, [9000, stored(START, 'СТАРЫЙ')]], {text: '01:00:00'}],
  ['nothing without a configuration', [[0, makeSetBannerConfig(undefined)]], {type: 'ERROR'}],
  [
    'nothing after the last second',
    [configured, [0, stored(START)], [3599, makeTickTimer()], [3600, makeTickTimer()]],
    {type: 'EXPIRED'},
  ],
])('shows %s', (_, steps, expected) => {
  expect(walk(...steps)).toMatchObject(expected);
});

it('stays hidden until the customer’s data has loaded', () => {
  const customer = {state: {get: () => undefined, has: () => false}, isAuthorized: true} as unknown as Env;
  const [state] = init({...customer, currentTime: START});
  const known = update(makeSetBannerConfig(config), state, customer)[0];
  expect(update(none, known, customer)[0].type).toBe('LOADED');
});

it('starts the timer when the customer first sees the banner, and stores that time', () => {
  const seen: Step = [100, makePromocodeTimeredBannerViewed({promocode: config.promocode})];
  expect(walk(configured, [0, none], seen).effects).toContain(`timestamp\\":${START + 100_000}`);
  expect(walk(configured, [0, none], seen, [160, makeTickTimer()])).toMatchObject({text: '00:59:00'});
});

it('stays closed for good', () => {
  const {type, effects} = walk(
    configured,
    [0, none],
    [5, makePromocodeTimeredBannerClosed({promocode: config.promocode})],
  );
  expect(type).toBe('EXPIRED');
  const [, item] = /"item":("(?:[^"\\]|\\.)*")/.exec(effects)!;
  const kept = makeReceiveFirstBannerViewTimestamp({key: '', item: JSON.parse(item!)});
  expect(walk(configured, [10, kept]).type).toBe('EXPIRED');
});

it('disappears when the customer has the code, and returns when they remove it', () => {
  promo.copied = 'час150';
  expect(walk(configured, [0, none]).type).toBe('LOADED');
  promo.copied = null;
  expect(walk(configured, [0, none], [5, makeCurrentOrderChanged()]).type).toBe('VISIBLE');
});
