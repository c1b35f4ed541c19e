import {EShopSelectionSource} from '@lmco/smodule-analytics';
import {describe, expect, it} from 'vitest';
import type {NavigationRoute, NavigationState} from '../types';
import {getResetNavigationState} from './kept-routes';
import {
  createHomePageWithRootTabs,
  createMainPageRootTabRoutes,
  createMainPageRootTabRoutesWithHomeScreen,
} from './main-page';

/** Makes a route whose key is its name in lower case. */
const route = (name: string, ...inside: readonly NavigationRoute[]): NavigationRoute =>
  ({
    name,
    key: name.toLowerCase(),
    params: {of: name},
    ...(inside.length > 0 && {state: {key: `in ${name}`, index: 0, routes: inside}}),
  }) as unknown as NavigationRoute;

/** Returns the names of the routes, with a star if the route was kept. */
const outline = ({routes}: NavigationState): string =>
  routes
    .map(
      ({name, key, state}) => `${name}${key === undefined ? '' : '*'}${state ? `(${outline(state)})` : ''}`,
    )
    .join(' ');

const profile = route('ProfileStack', route('ProfileScreen'), route('OrdersScreen'));
const cart = route('CartStack', route('CartScreen'));
const checkout = route('CheckoutStack', route('FastCheckoutScreen'), route('PromoScreen'));
const restaurant = route('HomeStack', route('RESTAURANT_HOME_SCREEN'), route('ProductScreen'));

describe('the state after a reset', () => {
  const tabs = 'CATALOG_STACK FavoriteStack';
  it.each<[string, NavigationRoute[], string]>([
    ['no tabs', [route('StoreScreen')], 'StoreScreen'],
    ['a profile without tabs', [profile], 'StoreScreen ProfileStack*(ProfileScreen*)'],
    [
      'a shop in the home tab',
      [route('HomeTabs', route('HomeStack', route('HomeScreen')))],
      `StoreScreen HomeTabs*(HomeStack(HomeScreen) ${tabs} ProfileStack)`,
    ],
    [
      'a restaurant in the home tab, with a dish over it',
      [route('HomeTabs', restaurant, profile)],
      `StoreScreen HomeTabs*(HomeStack*(RESTAURANT_HOME_SCREEN*) ${tabs} ProfileStack*(ProfileScreen*))`,
    ],
    ['a checkout without a cart', [checkout], 'StoreScreen CheckoutStack*(FastCheckoutScreen*)'],
    [
      'a checkout over a cart',
      [checkout, cart],
      'StoreScreen CartStack*(CartScreen*) CheckoutStack*(FastCheckoutScreen*)',
    ],
    ['a cart alone', [cart], 'StoreScreen'],
    ['a checkout screen outside its stack', [route('FastCheckoutScreen')], 'StoreScreen'],
    [
      'the way out of a company',
      [route('B2B_EXIT_FROM_COMPANY_MAIN_SCREEN')],
      'StoreScreen B2B_EXIT_FROM_COMPANY_MAIN_SCREEN*',
    ],
  ])('from %s', (_, routes, expected) => {
    const state = getResetNavigationState({routes});
    expect(outline(state)).toBe(expected);
    expect(state.index).toBe(state.routes.length - 1);
  });
});

describe('the main screen', () => {
  const address = {city: 'Тверь', street: 'улица Мира', building: '1', lat: 56.8, lon: 35.9};
  const withAddress = {storeScreenParams: {shipAddress: address}};
  const fromPickup = {shipAddress: address, analyticsParams: {source: EShopSelectionSource.PickupButton}};
  it.each<[string, Parameters<typeof createMainPageRootTabRoutes>[0], string[]]>([
    ['only the main screen without an address', {labelCode: 'pickup', storeType: 'pharmacy'}, []],
    [
      'pickup stores for the pickup label',
      {...withAddress, labelCode: 'pickup', storeType: 'x'},
      ['PickupStoreScreen'],
    ],
    [
      'pickup stores from the pickup button',
      {storeScreenParams: fromPickup, storeType: 'x'},
      ['PickupStoreScreen'],
    ],
    [
      'filtered stores for quick delivery',
      {...withAddress, labelCode: 'express', isNewSFSScreen: true},
      ['StoreFilteredScreen'],
    ],
    ['filtered stores for a store type', {...withAddress, storeType: 'x'}, ['StoreFilteredScreen']],
    [
      'the new screen of filtered stores',
      {...withAddress, storeType: 'x', isNewSFSScreen: true},
      ['STORE_FILTERED_SCREEN_CONFIG'],
    ],
    ['the restaurants', {restaurantsListParams: {a: 1}}, ['RESTAURANTS_LIST']],
    [
      'only the stadium’s restaurants',
      {restaurantsListParams: {a: 1}, isStadiumAddress: true},
      ['RESTAURANTS_STADIUM_LIST_SCREEN'],
    ],
  ])('opens %s', (_, page, expected) => {
    expect(createMainPageRootTabRoutes(page).map(({name}) => name)).toEqual(['StoreScreen', ...expected]);
  });

  it('starts new tabs with the kept home stack, over the list of stores that was open', () => {
    const navigationState = {
      routes: [route('StoreScreen'), route('StoreFilteredScreen'), route('HomeTabs', restaurant)],
    };
    const routes = createMainPageRootTabRoutesWithHomeScreen({
      navigationState,
      homeStackSettings: {index: -1},
    });
    expect(outline({routes})).toBe('StoreScreen* StoreFilteredScreen* HomeTabs(HomeStack*(HomeScreen))');
    expect(routes.at(-1)?.state?.routes[0]?.state?.index).toBe(0);
  });

  it('stays under a product, with the open tabs', () => {
    const root = {routes: [route('StoreScreen'), route('HomeTabs', restaurant)]};
    const state = createHomePageWithRootTabs(root, {storeId: 1}, {productId: 2});
    expect(outline(state)).toBe('StoreScreen* HomeTabs*(HomeStack*(HomeScreen)) PRODUCT_STACK');
    expect(state.routes[0]?.params).toEqual({of: 'StoreScreen'});
    expect(state.routes.at(-1)?.params).toEqual({screen: 'ProductScreen', params: {productId: 2}});
  });
});
