import {expect, it} from 'vitest';
import {withDeclared} from './actions';
import type {NavigationState} from './types';

it('a reset leaves the open main page as it is, and out what this build lacks', () => {
  const root = {
    routes: [{name: 'StoreScreen', key: 'open'}, {name: 'HomeTabs'}],
    routeNames: ['StoreScreen', 'HomeTabs', 'PickupStoreScreen'],
  } as NavigationState;
  const asked = ['StoreScreen', 'Missing', 'PickupStoreScreen'].map(name => ({name}));
  expect(withDeclared({routes: asked} as unknown as NavigationState, root)).toEqual({
    routes: [{name: 'StoreScreen', key: 'open'}, {name: 'PickupStoreScreen'}],
  });
});
