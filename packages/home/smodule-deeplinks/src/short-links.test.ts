/*
 * Runs shortLinkHandler against the real event registration of the runtime. A second handler for
 * the same event type records the URL of each event raised, so a test can see which long link came
 * out, or that none did. No typed link is parsed here.
 */
import type {Env} from '@lmco/core-runtime';
import {none, provideEnv} from '@lmco/core-runtime';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import {DEEPLINK_EVENT_TYPE, parseDeepLink, regEventHandler} from '@lmco/smodule-root';
import {beforeEach, expect, it} from 'vitest';
import {shortLinkHandler} from './short-links';

const opened: string[] = [];
regEventHandler(
  {
    wakeUp: (_env: Env, {data}) => {
      opened.push(data.deeplink.deeplink);
      return none();
    },
  },
  [DEEPLINK_EVENT_TYPE],
);
// Empties the array in place, because the recording handler holds this same array.
beforeEach(() => {
  opened.length = 0;
});

const openApp = (path: string, isInitial = false) => {
  const data = {isInitial, deeplink: parseDeepLink(`lumeco://${path}`)!};
  return shortLinkHandler.wakeUp(provideEnv('root', undefined), {type: DEEPLINK_EVENT_TYPE, data});
};

it.each([
  ['category/7/12?source=push', 'retailer/7/category/12?source=push'],
  ['product/7/345', 'retailer/7/product/345'],
  ['product_v2/7/345?isFeedback=true', 'retailer/7/product/345?isFeedback=true'],
  ['loyalty_favourite_category', 'loyalty_balance_modal'],
])('opens the short link %s as %s', (short, long) => {
  openApp(short);
  expect(opened).toEqual([`lumeco://${long}`]);
});

// "category/7" has no id, so no path can be built and the result is the navigation itself, not a
// raised event.
it('opens the main screen if the link is incomplete, but not if it started the app', () => {
  expect(openApp('category/7')).toEqual(makeNavigateEffect({name: 'StoreScreen'}));
  expect(openApp('product', true)).toBe(none());
  expect(opened).toEqual([]);
});
