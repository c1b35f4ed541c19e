/*
 * Compares the routes that `withDeclared` returns with an expected list, for a root that doesn't
 * declare `StoreScreen`. Rows are written as screen names separated by spaces, which `stateOf`
 * turns into routes in the same order.
 */
import {expect, it} from 'vitest';
import {withDeclared} from './actions';
import type {NavigationState} from './types';

const stateOf = (names: string) => ({routes: names.split(' ').map(name => ({name}))}) as NavigationState;

it.each([
  ['StoreScreen PickupStoreScreen', 'HomeTabs PickupStoreScreen'],
  ['StoreScreen HomeTabs PickupStoreScreen', 'HomeTabs PickupStoreScreen'],
  ['StoreScreen', 'HomeTabs'],
])('without the page of all shops, "%s" opens as "%s"', (asked, opened) => {
  const root = {...stateOf('HomeTabs'), routeNames: ['HomeTabs', 'PickupStoreScreen']} as NavigationState;
  expect(withDeclared(stateOf(asked), root)).toEqual(stateOf(opened));
});
