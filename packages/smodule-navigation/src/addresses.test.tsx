/*
 * Checks that a path opens the right routes and that a state gives back its path, first on plain
 * state objects and then through a mounted navigator and the browser's history. Both parts rely on
 * the screens registered at the top and on `main`, the pages that lie beneath an opened screen.
 */
import '../register';
import {act} from 'react';
import {createRoot} from 'react-dom/client';
import {describe, expect, it} from 'vitest';
import {modalScreenOptions, registerScreens, service} from '../index';
import {AppNavigator, createCustomBottomTabNavigator, HomeStack, ProfileStack} from '../views';
import {addressOf, openAddress} from './addresses';
import type {NavigationRoute, NavigationState, RouteParams} from './types';

// Without this flag React warns that the environment isn't set up for `act`.
(globalThis as {IS_REACT_ACT_ENVIRONMENT?: boolean}).IS_REACT_ACT_ENVIRONMENT = true;

const Plain = () => null;
const Tabs = createCustomBottomTabNavigator();
/**
 * The tabs bear the names of the stacks they show, and the expected states below use the same
 * names.
 */
const HomeTabs = () => (
  <Tabs.Navigator tabBar={() => null}>
    <Tabs.Screen name="HomeStack" component={HomeStack} />
    <Tabs.Screen name="ProfileStack" component={ProfileStack} />
  </Tabs.Navigator>
);

const productAddress = {
  path: 'product/:id',
  // Values arrive as text: "7" and "3" become the numbers 7 and 3. An id such as "none" becomes
  // NaN, fails the comparison and gives undefined, so the main pages open.
  read: ({id, store}: Readonly<Record<string, string>>) =>
    Number(id) > 0 ? {flags: {productId: Number(id), storeId: store ? Number(store) : undefined}} : undefined,
  // Undoes `read`. The path has no place for `store`, so it goes into the query, as in
  // `/product/7?store=3`.
  write: ({flags}: RouteParams) => {
    const {productId, storeId} = flags as {productId: number; storeId?: number};
    return {id: productId, store: storeId};
  },
};

registerScreens('RootStack', [
  {name: 'InitialScreen', component: Plain},
  {name: 'StoreScreen', component: Plain, address: ''},
  {name: 'HomeTabs', component: HomeTabs},
  {name: 'PROMO_CODES_SCREEN', component: Plain, initialParams: {screenTestID: 'promo'}},
  {name: 'PromoScreen', component: Plain, address: 'promo/:slug'},
  {name: 'ErrorScreen', component: Plain, address: false},
  {name: 'EtaModal', component: Plain, options: modalScreenOptions},
]);
registerScreens('HomeStack', {name: 'HomeScreen', component: Plain});
registerScreens('ProfileStack', [
  {name: 'ProfileScreen', component: Plain},
  {name: 'OrdersScreen', component: Plain},
]);
registerScreens('PRODUCT_STACK', {name: 'ProductScreen', component: Plain, address: productAddress});

const main: NavigationState = {routes: [{name: 'StoreScreen'}, {name: 'HomeTabs'}]};

describe('addresses', () => {
  const product = (flags: object): NavigationRoute => ({
    name: 'PRODUCT_STACK',
    state: {routes: [{name: 'ProductScreen', params: {flags}}]},
  });
  const tab = (stack: string, ...names: string[]): NavigationRoute => ({
    name: 'HomeTabs',
    state: {routes: [{name: stack, state: {routes: names.map(name => ({name, params: {}}))}}]},
  });

  // Each row is checked in both directions. The escaped slash in the slug must not split the path,
  // so it has to survive decoding and encoding.
  it.each<[string, NavigationRoute]>([
    ['/promo-codes', {name: 'PROMO_CODES_SCREEN', params: {}}],
    ['/promo/%D0%BB%D0%B5%D1%82%D0%BE%20%26%20%2F', {name: 'PromoScreen', params: {slug: 'лето & /'}}],
    ['/product/7?store=3', product({productId: 7, storeId: 3})],
  ])('%s opens its screen on the main pages, and is the address of that screen', (path, route) => {
    const opened = {routes: [...main.routes, route]};
    expect(openAddress(main, path)).toEqual(opened);
    expect(addressOf(opened)).toBe(path);
  });

  it('opens a screen of a tab on the first screen of the tab', () => {
    // The tabs of `main` are replaced, not doubled: two root routes remain, and `ProfileScreen`
    // lies beneath the orders.
    const {routes} = openAddress(main, '/orders');
    expect(routes).toEqual([
      {name: 'StoreScreen'},
      {
        name: 'HomeTabs',
        state: {
          routes: [
            {
              name: 'ProfileStack',
              state: {routes: [{name: 'ProfileScreen'}, {name: 'OrdersScreen', params: {}}]},
            },
          ],
        },
      },
    ]);
    expect(addressOf({routes})).toBe('/orders');
  });

  // `toBe` compares identity: a refused path must return the very state that was given, not a
  // copy.
  it.each(['/product/none', '/promo', '/promo/%', '/error', '/unknown/path', '/initial'])(
    '%s opens the main pages',
    path => expect(openAddress(main, path)).toBe(main),
  );

  it('stays that of the screen beneath when a screen needs more than an address can say', () => {
    const state = (route: NavigationRoute) => ({
      routes: [...main.routes, tab('HomeStack', 'HomeScreen'), route],
    });
    // `instanceID` can't be put in the address, so `/home` from beneath stays; the same modal
    // without parameters has its own, `/eta-modal`.
    expect(addressOf(state({name: 'EtaModal', params: {instanceID: 'eta#1'}}))).toBe('/home');
    expect(addressOf(state({name: 'ErrorScreen'}))).toBe('/home');
    expect(addressOf(state({name: 'PromoScreen'}))).toBe('/home');
    expect(addressOf(state({name: 'EtaModal'}))).toBe('/eta-modal');
  });
});

describe('the browser', () => {
  // The history moves only after `back()` has returned, so each step is followed by a short wait
  // inside `act`.
  const go = (step = () => {}) =>
    act(async () => {
      step();
      await new Promise(resolve => setTimeout(resolve, 50));
    });
  const where = () => `${window.location.pathname} ${service.ref.getCurrentRoute()?.name}`;

  it('opens the screen it was asked for, and its back button goes back', async () => {
    window.history.replaceState(null, '', '/product/7');
    const root = createRoot(document.body.appendChild(document.createElement('div')));
    await act(async () => root.render(<AppNavigator />));
    await go();
    // The requested address waits while the first screen shows; the `reset` to the main pages then
    // opens the product on top of them.
    expect(where()).toBe('/product/7 InitialScreen');
    await go(() => service.reset(main));
    expect(where()).toBe('/product/7 ProductScreen');
    await go(() => service.navigate({name: 'PROMO_CODES_SCREEN'}));
    expect(where()).toBe('/promo-codes PROMO_CODES_SCREEN');
    await go(() => window.history.back());
    expect(where()).toBe('/product/7 ProductScreen');
    // The product lay above the main pages, so leaving it uncovers the home tab.
    await go(() => service.back());
    expect(where()).toBe('/home HomeScreen');
    await act(async () => root.unmount());
  });
});
