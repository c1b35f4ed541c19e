import {type Env, provideEnv} from '@lmco/core-runtime';
import {runMessagesWith} from '@lmco/core-runtime/testing';
import * as chosen from '@lmco/smodule-chosen-store';
import {makeAnswer, makeErrorAnswer} from '@lmco/smodule-http';
import {DEEPLINK_EVENT_TYPE, parseDeepLink} from '@lmco/smodule-root';
import {afterEach, expect, it, vi} from 'vitest';
import {getBackgroundGradient, isDark} from './background';
import {handleDeeplink} from './deeplink';
import type {BrandPageFlags} from './ids';
import {msgs} from './messages';
import type {BrandPageData} from './server';
import {getProgressBarValue, makeLoadingState} from './state';
import {init, update} from './update';

afterEach(() => vi.restoreAllMocks());

const open = (link: string, env: object, store?: {id: number; retailerId: number}, hasAddress = true) => {
  vi.spyOn(chosen, 'getChosenStoreIdFromEnv').mockReturnValue(store?.id ?? null);
  vi.spyOn(chosen, 'getChosenStoreFromEnv').mockReturnValue(store as never);
  vi.spyOn(chosen, 'getLastShipAddressFromEnv').mockReturnValue(hasAddress ? ({} as never) : null);
  const data = {isInitial: false, deeplink: parseDeepLink(`lumeco://${link}`)!};
  return JSON.stringify(handleDeeplink.wakeUp(env as Env, {type: DEEPLINK_EVENT_TYPE, data}));
};
const member = {isAuthorized: true};

it('opens with the store that the customer has chosen, otherwise with that of the link', () => {
  const link = 'brandpage/fox?store_id=5&retailer_id=7';
  expect(open(link, member, {id: 12, retailerId: 3})).toContain('"storeId":12,"retailerId":3');
  expect(open(link, member)).toContain('"storeId":5,"retailerId":"7"');
  expect(open('brandpage/fox?store_id=x&retailer_id=7', member)).toContain('"storeId":0');
});

it('opens only for signed-in customers with an address, and needs a brand and a store', () => {
  const link = 'brandpage/fox?store_id=5&retailer_id=7';
  expect(open(link, {isAuthorized: false})).toContain('только авторизованный');
  const nothing = open('retailer/1', member);
  for (const dropped of [
    open(link, member, undefined, false),
    open('brandpage', member),
    open('brandpage/fox', member),
  ])
    expect(dropped).toBe(nothing);
});

const env = provideEnv('page', {brandPageId: 'fox', storeId: 5, retailerId: 7} as BrandPageFlags);
const page: BrandPageData = {
  id: 'fox',
  title: 'Лис',
  subtitle: 'Сладости',
  tasks: [],
  style: {startColor: '#FBD38A', endColor: '', logoUrl: 'https://fox.test/logo'},
  statistics: {},
  agreementUrl: 'lumeco://profile',
};
const walk = runMessagesWith(update, env);
const receive = (data: BrandPageData) => msgs.RECEIVE_BRAND_PAGE(makeAnswer({data}));

it('keeps its ad placements after a failure and a retry', () => {
  const [initialState] = init(env);
  const failed = walk(initialState, msgs.RECEIVE_BRAND_PAGE(makeErrorAnswer(0)));
  const afterRefresh = walk(failed.state, msgs.REFRESH());
  const ready = walk(afterRefresh.state, receive(page)).state;
  expect([failed.state.type, afterRefresh.state.type, ready.type]).toEqual([
    'FAILURE',
    'REFRESHING',
    'READY',
  ]);
  expect(afterRefresh.effects).toContain('ads/brand_pages/fox');
  expect(ready.data.adsShelfFlags).toBe(initialState.data.adsShelfFlags);
  expect(walk(initialState, receive({...page, subtitle: ''})).state.type).toBe('EMPTY');
});

it('opens web pages of the advertiser, but no deeplinks of the app', () => {
  const press = (agreementUrl: string) =>
    walk(makeLoadingState(env), receive({...page, agreementUrl}), msgs.AGREEMENT_LINK_PRESSED()).effects;
  expect(press('https://fox.test/rules')).toContain('https://fox.test/rules');
  expect(press('lumeco://profile')).not.toContain('profile');
});

it('computes progress and colours, even from invalid values', () => {
  expect([getProgressBarValue(3, 4), getProgressBarValue(6, 4), getProgressBarValue(0, 0)]).toEqual([
    75, 150, 0,
  ]);
  expect(getBackgroundGradient(page.style)).toEqual(['#FBD38A', '#FBD38A']);
  expect([isDark('#FBD38A'), isDark('#1F3A5F')]).toEqual([false, true]);
});
