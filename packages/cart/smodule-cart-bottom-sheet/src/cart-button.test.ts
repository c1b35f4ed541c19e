import type {Env} from '@lmco/core-runtime';
import {asModuleId} from '@lmco/core-runtime';
import {instanceModuleId as chosenStoreId} from '@lmco/smodule-chosen-store';
import {instId as orderId} from '@lmco/smodule-current-order';
import {publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import {beforeEach, expect, it, vi} from 'vitest';
import {makeChangeSheetVisibilityInRoute, msgs, routeChangedMsg} from './messages';
import {init, update} from './update';

/** In these tests the current order keeps the cart, so all its data is in the environment. */
const world = {
  route: 'CatalogScreen',
  params: {} as object,
  store: 3 as number | undefined,
  totals: {} as Record<number, number>,
};
beforeEach(() => {
  Object.assign(world, {route: 'CatalogScreen', params: {}, store: 3, totals: {3: 1249.4, 5: 100}});
  vi.spyOn(publicFeatureFlagsApi, 'getFeatureState').mockReturnValue([{enabled: false}, []] as never);
});

const env = {
  id: asModuleId('button'),
  get currentRoute() {
    return {name: world.route, params: world.params};
  },
  state: {
    get: (id: string) => {
      const shipments = Object.entries(world.totals).map(([storeId, total]) => ({
        storeId: Number(storeId),
        lineItems: [{total}],
      }));
      if (id === orderId) return {data: {order: {shipments}}};
      return id === chosenStoreId ? {chosenStoreId: world.store} : undefined;
    },
  },
} as unknown as Env;

const getVisibleLabel = ([{data}]: ReturnType<typeof init>) =>
  data.isCartButtonVisible ? data.buttonLabel.replaceAll('\u00a0', ' ') : null;

it.each([
  ['CatalogScreen', 3, {3: 1249.4, 5: 100}, '1 249,40 ₽'],
  ['StoreScreen', 3, {3: 1249.4, 5: 100}, '2 корзины'],
  ['CatalogScreen', 7, {3: 1249.4}, '1 корзина'],
  ['HomeScreen', undefined, {1: 1, 2: 1, 3: 1, 4: 1, 5: 1}, '5 корзин'],
  ['CatalogScreen', 3, {}, null],
  ['ProfileScreen', 3, {3: 1249.4}, null],
])('on %s with store %s and totals %j, the button says %s', (route, store, totals, label) => {
  Object.assign(world, {route, store, totals});
  expect(getVisibleLabel(init(env))).toBe(label);
});

it('follows the screen and the cart, and doesn’t change below a bottom sheet', () => {
  const [begun] = init(env);
  world.route = 'ETA_MODAL';
  const belowBottomSheet = update(routeChangedMsg(), begun, env);
  expect(getVisibleLabel(belowBottomSheet)).toBe('1 249,40 ₽');
  world.route = 'StoreScreen';
  const main = update(routeChangedMsg(), belowBottomSheet[0], env);
  expect(getVisibleLabel(main)).toBe('2 корзины');
  world.totals = {5: 100};
  expect(getVisibleLabel(update(msgs.ORDER_CHANGED(undefined), main[0], env))).toBe('1 корзина');
  const hidden = update(
    makeChangeSheetVisibilityInRoute({routeName: 'StoreScreen', isVisible: false}),
    main[0],
    env,
  );
  expect(getVisibleLabel(hidden)).toBe(null);
  world.route = 'CatalogScreen';
  expect(getVisibleLabel(update(routeChangedMsg(), hidden[0], env))).toBe('1 корзина');
});

it('shows the total of the store that is searched, whichever store is chosen', () => {
  const [begun] = init(env);
  Object.assign(world, {route: 'SearchScreen', params: {storeId: 5}});
  const searching = update(routeChangedMsg(), begun, env);
  expect(getVisibleLabel(searching)).toBe('100 ₽');
  world.store = 7;
  expect(getVisibleLabel(update(msgs.STORE_SHANGED(undefined), searching[0], env))).toBe('100 ₽');
  Object.assign(world, {route: 'CatalogScreen', store: 3});
  expect(getVisibleLabel(update(routeChangedMsg(), searching[0], env))).toBe('1 249,40 ₽');
});
