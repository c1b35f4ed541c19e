import {makeRequestTo} from './registry';
import {homeTabsName, storeScreenName} from './screens';
import type {
  NameAndParams,
  NavigationAction,
  NavigationRequest,
  NavigationRoute,
  NavigationState,
  NavigationTarget,
  RouteParams,
} from './types';

export const navigateTo = ({name, params, key, merge}: NavigationRequest): NavigationAction => ({
  type: 'NAVIGATE',
  payload: {name, params, key, merge},
});

export const navigateAction = (...[target, params]: NavigationTarget): NavigationAction =>
  navigateTo(typeof target === 'string' ? ({name: target, params} as NavigationRequest) : target);

const canHandle = ({routeNames, routes}: NavigationState, name: string): boolean =>
  routeNames?.includes(name) || routes.some(({state}) => state !== undefined && canHandle(state, name));

/**
 * Reaches a screen of a closed stack through the routes that lead to it. A stack that is closing stays
 * mounted until it is out of sight. If only the screen's name were given, that stack would take the request
 * and close with it.
 */
export const addStackRoutes = (
  action: NavigationAction,
  root: NavigationState | undefined,
): NavigationAction => {
  const {name, params} = (action.payload ?? {}) as Partial<NavigationRequest>;
  if (action.type !== 'NAVIGATE' || name === undefined || !root || canHandle(root, name)) return action;
  const request = makeRequestTo(name, params);
  return request && request.name !== name ? navigateTo(request) : action;
};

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

/**
 * Puts a tab's stack, or a screen of that stack, into its tab. Callers may pass it as if it were in the root
 * stack.
 */
const putIntoTab = (route: NavigationRoute): NavigationRoute => {
  const request =
    route.name === homeTabsName ? undefined : makeRequestTo(route.name, route.params as RouteParams);
  if (request?.name !== homeTabsName) return route;
  const isStack = request.params?.screen === route.name;
  return isStack
    ? {name: homeTabsName, state: {routes: [route]}}
    : ({name: homeTabsName, params: request.params} as NavigationRoute);
};

/** Keeps an open main screen, so that customers return to the place that they left. */
const keepMainPage = (route: NavigationRoute, root: NavigationState | undefined): NavigationRoute => {
  if (route.name !== storeScreenName || route.key !== undefined) return route;
  const open = root?.routes.find(({name}) => name === storeScreenName);
  return open ? {...route, key: open.key} : route;
};

/** Leaves out routes that this build doesn't have, so that the others still open. */
export const keepDeclaredRoutes = (
  state: NavigationState,
  root: NavigationState | undefined,
): NavigationState => {
  const isDeclared = ({name}: NavigationRoute): boolean => root?.routeNames?.includes(name) ?? true;
  const routes = state.routes.map(route =>
    isDeclared(route) ? keepMainPage(route, root) : putIntoTab(route),
  );
  const known = routes.filter(isDeclared);
  // If no route is known, the navigator rejects the state and reports which routes are wrong.
  return {routes: known.length > 0 ? known : routes};
};

/** The root is a stack, so its last route is shown, whatever `index` the given state has. */
export const reset = (state: NavigationState, root: NavigationState | undefined): NavigationAction => ({
  type: 'RESET',
  payload: keepDeclaredRoutes(state, root),
  target: root?.key,
});
