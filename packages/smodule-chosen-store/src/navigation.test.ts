/*
 * Checks which pages stay open when a store opens, using a fake navigation that records resets and
 * pops as text.
 */
import type {NavigationRootState, NavigationState} from '@lmco/smodule-navigation';
import {expect, it} from 'vitest';
import {makeNavigateToStoreDetails} from './navigation';

/**
 * Each name becomes a route with a key, and the outline marks kept keys with a star.
 * "StoreScreen*" is therefore the old page, and a bare name is a new one.
 */
const open = (names: string, shouldGoBack = false, routeNames?: readonly string[]): string => {
  const done: string[] = [];
  const routes = names.split(' ').map(name => ({name, key: `${name} key`}));
  const outline = ({routes}: NavigationState) =>
    routes.map(({name, key}) => (key === undefined ? name : `${name}*`)).join(' ');
  makeNavigateToStoreDetails({
    getRootState: () => ({routes, routeNames}) as unknown as NavigationRootState,
    reset: state => done.push(outline(state)),
    pop: count => done.push(`pop ${count}`),
  })(shouldGoBack, undefined);
  return done.join();
};

it.each([
  ['StoreScreen StoreFilteredScreen', 'StoreScreen* StoreFilteredScreen* HomeTabs'],
  ['StoreScreen HomeTabs CartStack', 'StoreScreen* HomeTabs'],
  ['StoreScreen HomeTabs PickupStoreScreen PICKUP_STORES_MODAL', 'StoreScreen* PickupStoreScreen* HomeTabs'],
  ['HomeTabs', 'StoreScreen HomeTabs'],
])('from "%s" a store opens as "%s"', (before, after) => {
  expect(open(before)).toBe(after);
});

it('returns to a page that is still open below', () => {
  // HomeTabs is at index 1 of 4 routes, so 4 - 1 - 1 = 2 pages are popped. Below, it is already on
  // top, and then absent, which leads to a reset.
  expect(open('StoreScreen HomeTabs StoreFilteredScreen PICKUP_MAP_ZERP2', true)).toBe('pop 2');
  expect(open('StoreScreen HomeTabs', true)).toBe('');
  expect(open('StoreScreen', true)).toBe('StoreScreen* HomeTabs');
});
