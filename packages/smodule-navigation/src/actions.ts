import {wayTo} from './registry';
import {homeTabsName} from './screens';
import type {
  NameAndParams,
  NavigationAction,
  NavigationRequest,
  NavigationRoute,
  NavigationState,
  NavigationTarget,
} from './types';

export const navigateTo = ({name, params, key, merge}: NavigationRequest): NavigationAction => ({
  type: 'NAVIGATE',
  payload: {name, params, key, merge},
});

export const navigateAction = (...[target, params]: NavigationTarget): NavigationAction =>
  navigateTo(typeof target === 'string' ? ({name: target, params} as NavigationRequest) : target);

export const push = (...[name, params]: NameAndParams): NavigationAction => ({
  type: 'PUSH',
  payload: {name, params},
});

export const replace = (...[name, params]: NameAndParams): NavigationAction => ({
  type: 'REPLACE',
  payload: {name, params},
});

export const pop = (count: number): NavigationAction => ({type: 'POP', payload: {count}});

export const goBack = (): NavigationAction => ({type: 'GO_BACK'});

/** A stack that stands in a tab, given as a route of the root, comes with its tab. */
const inTab = (route: NavigationRoute): NavigationRoute =>
  route.name !== homeTabsName && wayTo(route.name)?.name === homeTabsName
    ? {name: homeTabsName, state: {routes: [route]}}
    : route;

/** A route that this build doesn't have must not keep the others from opening. */
export const withDeclared = (state: NavigationState, root: NavigationState | undefined): NavigationState => {
  const isDeclared = ({name}: NavigationRoute): boolean => root?.routeNames?.includes(name) ?? true;
  const routes = state.routes.map(route => (isDeclared(route) ? route : inTab(route)));
  const known = routes.filter(isDeclared);
  // With none left the navigator refuses the whole state, and says so.
  return {routes: known.length > 0 ? known : routes};
};

/** The root is a stack: its last route shows, whatever index the given state names. */
export const reset = (state: NavigationState, root: NavigationState | undefined): NavigationAction => ({
  type: 'RESET',
  payload: withDeclared(state, root),
  target: root?.key,
});
