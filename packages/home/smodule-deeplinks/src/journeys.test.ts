// biome-ignore-start lint/style/noRestrictedImports: a journey runs through the neighbours as the app loads them
import '@lmco/core-config/register';
import '@lmco/smodule-attribution/register';
import '@lmco/core-device/register';
import '@lmco/core-storage/register';
import '@lmco/smodule-browser/register';
import '@lmco/smodule-current-order/register';
import '@lmco/smodule-feature-flags/register';
import '@lmco/smodule-navigation/register';
import '@lmco/smodule-root/register';
// biome-ignore-end lint/style/noRestrictedImports: see above
import type {DispatchEffect} from '@lmco/core-runtime';
import {getSupervisor} from '@lmco/core-runtime';
import {makeSharedCurrentOrder, storeShipAddress} from '@lmco/smodule-current-order';
import {spawnFeatureFlags} from '@lmco/smodule-feature-flags';
import type {NavigationAction, NavigationState} from '@lmco/smodule-navigation';
import {navigationService, service} from '@lmco/smodule-navigation';
import {initRootModule, publicRootApi} from '@lmco/smodule-root';
import {beforeAll, expect, it, vi} from 'vitest';
import '../register';

/** The app's screens at the start, with only the main screens of the tabs. */
const state: NavigationState = {
  routes: [{name: 'StoreScreen'}, {name: 'HomeTabs'}],
  routeNames: ['StoreScreen', 'HomeTabs'],
};
const dispatched: NavigationAction[] = [];
const container = {
  isReady: () => true,
  getCurrentRoute: () => state.routes.at(-1),
  getRootState: () => state,
  canGoBack: () => true,
  dispatch: (action: NavigationAction) => dispatched.push(action),
};
service.ref.current = container;
navigationService.navigationRef.current = container;
navigationService.markAsReady();

const run = ({data}: DispatchEffect) => getSupervisor().dispatch(data.id, data.msg);

beforeAll(async () => {
  spawnFeatureFlags({anonymousId: 'a'});
  await new Promise<void>((resolve, reject) => makeSharedCurrentOrder().run(resolve, reject));
  storeShipAddress({city: 'Кленовск', street: 'улица Баумана', building: '36', lat: 56, lon: 46});
});

it.each([
  ['an existing tab', 'lumeco://favorites', 'HomeTabs'],
  ['a missing screen', 'lumeco://cart', 'StoreScreen'],
  ['the profile', 'lumeco://profile', 'ProfileStack'],
  ['a search page of the website', 'http://127.0.0.1:4010/multi_search?search=a', 'StoreScreen'],
])('a link to %s opens a screen of this build', async (_case, url, name) => {
  dispatched.length = 0;
  await initRootModule({deeplinkSchemeName: 'lumeco'});
  run(publicRootApi.appStarted());
  run(publicRootApi.openDeepLink({url}));
  // The code of a target loads when the first link needs it.
  await vi.waitFor(() => expect(dispatched).toHaveLength(1), 60_000);
  expect(dispatched[0]).toMatchObject({type: 'NAVIGATE', payload: {name}});
});
