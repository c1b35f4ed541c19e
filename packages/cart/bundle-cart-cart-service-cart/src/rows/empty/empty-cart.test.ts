import type {Env} from '@lmco/core-runtime';
import {expect, it} from 'vitest';
import {makeInitialState, makeReadyState} from './state';
import {navigateToCatalogHandler} from './update';

const guest = makeInitialState({isAuthorized: false});
const ready = makeReadyState(guest, 3, false);
const chosen = {serverId: 3, vertical: 'restaurant'};
const envWith = (...names: readonly string[]) =>
  ({
    id: 'empty-cart',
    navigationRootState: {routes: names.map(name => ({name}))},
    state: {get: () => ({chosenStoreId: 3, chosenStore: chosen})},
  }) as unknown as Env;
const describeNavigation = (...args: Parameters<typeof navigateToCatalogHandler>) =>
  JSON.stringify(navigateToCatalogHandler(...args));

it('opens the stores if none is chosen, otherwise the catalogue of the chosen one', () => {
  expect(describeNavigation(guest, envWith('HomeTabs', 'CartStack'))).toContain('"name":"StoreScreen"');
  expect(describeNavigation(ready, envWith('HomeTabs', 'CartStack'))).toMatch(
    /navigate.*"name":"HomeTabs".*"screen":"CATALOG_STACK".*"screen":"CatalogScreen"/,
  );
});

it('opens the main tabs in place of the cart if they aren’t open', () => {
  const reset = describeNavigation(ready, envWith('StoreScreen', 'CartStack'));
  expect(reset).toMatch(/reset.*"index":1,"routes":\[{"name":"StoreScreen"},{"name":"HomeTabs"/);
  expect(reset).toMatch(/"index":1,"routes":\[{"name":"HomeStack".*RESTAURANT_HOME_SCREEN.*CATALOG_STACK/);
});
