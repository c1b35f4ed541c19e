// biome-ignore-start lint/style/noRestrictedImports: the app's state comes from the device, pushes from a neighbour
import '@lmco/core-device/register';
import '@lmco/smodule-attribution/register';
// biome-ignore-end lint/style/noRestrictedImports: see above
import {createFlowHook} from '@lmco/core-flow';
import type {DispatchEffect, Env} from '@lmco/core-runtime';
import {getSupervisor, none, provideEnv, regEnvFields} from '@lmco/core-runtime';
import {makeTrackEventMsg} from '@lmco/smodule-analytics';
import {afterEach, describe, expect, it, vi} from 'vitest';
import {
  checkIsDeeplinkWithCustomAuthFlow,
  getRootModule,
  getTrackNotificationEffects,
  initRootModule,
  parseDeepLink,
  publicRootApi,
  readPush,
  rootModuleInstanceId,
  spawnRootModule,
} from '../index';
import '../register';

regEnvFields({config: {LINK_HOST: 'https://shop.test'} as Env['config']});
const flags = {deeplinkSchemeName: 'lumeco'};
const readRoot = () => provideEnv('reader', undefined).state.get(rootModuleInstanceId);
const run = ({data}: DispatchEffect) => getSupervisor().dispatch(data.id, data.msg);

afterEach(() => {
  getRootModule()?.dispose();
  vi.useRealTimers();
});

it.each([
  ['lumeco://order/R100/shipment/H200?source=push', ['order', 'R100', 'shipment', 'H200'], {source: 'push'}],
  ['lumeco://retailer//product/9/', ['retailer', '', 'product', '9'], {}],
  ['lumeco://?promotion_code=A%20B', [], {promotionCode: 'A%20B'}],
  ['lumeco://fennix?olvaIDRedirect=1&x&=2&x=3', ['fennix'], {olvaIDRedirect: '1', x: ''}],
  [
    'lumeco://multisearch_promo?color=#FF8800&name=a=b',
    ['multisearch_promo'],
    {color: '#FF8800', name: 'a=b'},
  ],
  ['lumeco://', undefined, undefined],
  ['https://shop.test/retailer/7', undefined, undefined],
  ['retailer/7', undefined, undefined],
])('parses %s', (url, pathFragments, query) => {
  expect(parseDeepLink(url)).toEqual(pathFragments && {deeplink: url, pathFragments, query});
});

it.each([
  [{'CIO-Delivery-ID': 'd'}, undefined],
  [{'CIO-Delivery-Token': 't'}, {pushDeliveryId: '', pushDeviceId: 't'}],
  [
    {'CIO-Delivery-Token': 't', 'CIO-Delivery-ID': 'd', isContentLoaded: false, notification_id: 7},
    {pushDeliveryId: 'd', pushDeviceId: 't', contentLoaded: false, notificationId: 7},
  ],
])('reports an opened push with %o to analytics as %o', (data, eventData) => {
  const effects = getTrackNotificationEffects(readPush({data})!);
  expect(effects).toEqual(
    eventData
      ? expect.objectContaining({
          data: expect.objectContaining({msg: makeTrackEventMsg('Push Opened', eventData)}),
        })
      : none(),
  );
});

it('recognises links that have a sign-in of their own', () => {
  expect(['share-cart', 'shared_cart', undefined].map(checkIsDeeplinkWithCustomAuthFlow)).toEqual([
    true,
    false,
    false,
  ]);
});

describe('root module', () => {
  it('lets the startup continue once the start link is known', async () => {
    const started = initRootModule(flags);
    expect(readRoot()).toEqual({isDeeplinkHandling: false, initialDeeplink: null, isInitializing: true});
    expect(await started).toBe(getRootModule());
    expect(readRoot()?.isInitializing).toBe(false);
  });

  it('counts the features that are still processing a link', async () => {
    const {state} = await initRootModule(flags);
    const {processByHandlerStart, processByHandlerEnd} = publicRootApi;
    run(processByHandlerStart('a'));
    run(processByHandlerStart('a'));
    run(processByHandlerEnd('a'));
    expect(readRoot()?.isDeeplinkHandling).toBe(true);
    run(processByHandlerEnd('a'));
    expect(readRoot()?.isDeeplinkHandling).toBe(false);
    const before = state.get();
    run(processByHandlerEnd('a'));
    run(processByHandlerStart('b'));
    run(processByHandlerEnd('b'));
    expect(state.get()).not.toBe(before);
    expect(readRoot()?.isDeeplinkHandling).toBe(false);
  });

  it('keeps the last report of each startup step, from the moment when the module runs', () => {
    const {beforeExecute, onStepComplete, onStepFailure} = createFlowHook();
    beforeExecute('early');
    const [, {state}] = spawnRootModule(flags);
    beforeExecute('http');
    onStepComplete('http', undefined);
    beforeExecute('config');
    onStepFailure('config', 'offline');
    expect(state.get().steps).toEqual([
      {id: 'http', status: 'completed'},
      {id: 'config', status: 'failed', error: 'offline'},
    ]);
  });

  it('waits until the app is active for the first time before it handles the start', () => {
    vi.useFakeTimers();
    const show = (visibility: 'visible' | 'hidden') => {
      vi.spyOn(document, 'visibilityState', 'get').mockReturnValue(visibility);
      document.dispatchEvent(new Event('visibilitychange'));
    };
    show('hidden');
    const [, {state}] = spawnRootModule(flags);
    vi.advanceTimersByTime(1000);
    expect(state.get().appStartHandled).toBe(false);
    show('visible');
    expect(state.get().appStartHandled).toBe(false);
    vi.advanceTimersByTime(50);
    expect(state.get().appStartHandled).toBe(true);
  });
});
