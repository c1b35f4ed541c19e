/*
 * Translates between the browser's address and the navigation state for React Navigation. A path
 * is laid over the two main pages, and the present root state is consulted too.
 */
import {withDeclared} from '../actions';
import {addressOf, openAddress} from '../addresses';
import {containerRef} from '../container';
import {hasMainPages} from '../find-route';
import {homeTabsName, storeScreenName} from '../screens';
import type {NavigationState} from '../types';
import type {Linking} from './linking.types';

const MAIN_PAGES: NavigationState = {routes: [{name: storeScreenName}, {name: homeTabsName}]};

export const linking: Linking = {
  prefixes: [],
  // While the app finds out where it opens, its address waits: see `withRequestedPage`.
  getStateFromPath: path => {
    const root = containerRef.getRootState();
    return hasMainPages(root) ? (withDeclared(openAddress(MAIN_PAGES, path), root) as never) : undefined;
  },
  // Where `addressOf` finds no address for a state, the browser's present path and query are given
  // back.
  getPathFromState: state =>
    addressOf(state as NavigationState) ?? window.location.pathname + window.location.search,
};
