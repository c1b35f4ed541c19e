import {findOwnScreen} from '@lmco/core-runtime';
import {goBack, pop} from './actions';
import {containerRef} from './container';
import type {ScreenName} from './screen-table';
import type {NavigationAction, NavigationRoute, NavigationState} from './types';

type OpenRoute = {
  readonly route: NavigationRoute;
  /** The stack or tab bar that contains the route. */
  readonly parent: NavigationState;
  /** Whether no other screen covers this one. */
  readonly isInFront: boolean;
};

/** Returns all open routes, those in front first. */
const listOpenRoutes = (
  parent: NavigationState = containerRef.getRootState() ?? {routes: []},
  isParentInFront = true,
): readonly OpenRoute[] => {
  const {routes, index = routes.length - 1} = parent;
  const front = routes[index];
  // The selected tab may be followed by others.
  const sorted = [front, ...routes.filter(route => route !== front).reverse()];
  return sorted.flatMap((route): readonly OpenRoute[] => {
    if (!route) return [];
    const isInFront = isParentInFront && route === front;
    const inner = route.state ? listOpenRoutes(route.state, isInFront) : [];
    return [...inner, {route, parent, isInFront}];
  });
};

const findOpenRoute = (routeKey: string): OpenRoute | undefined =>
  listOpenRoutes().find(({route}) => route.key === routeKey);

/** Returns the front screen with one of these names or, without names, the one that shows the module. */
export const findScreenToClose = (
  instanceId: string,
  names: readonly ScreenName[] = [],
): string | undefined => {
  const routes = listOpenRoutes().map(({route}) => route);
  if (names.length > 0) return routes.find(({name}) => names.includes(name))?.key;
  return findOwnScreen(
    instanceId,
    routes.map(({key}) => key!),
  );
};

/** Closes the screen in front. A stack closes with all its screens. */
export const makeCloseAction = (routeKey: string): NavigationAction => {
  const {route, parent} = findOpenRoute(routeKey) ?? {};
  return route?.state && parent!.routes.length > 1 ? {...pop(1), target: parent!.key} : goBack();
};

/** What covered screens will do when they are in front again, by the key of their route. */
const postponed = new Map<string, () => void>();
let stopWatching: (() => void) | undefined;

const runPostponed = (): void => {
  for (const [routeKey, act] of postponed) {
    const found = findOpenRoute(routeKey);
    if (found && !found.isInFront) continue;
    postponed.delete(routeKey);
    if (found) act();
  }
  if (postponed.size > 0) return;
  stopWatching?.();
  stopWatching = undefined;
};

/**
 * Runs an action that closes or replaces the front screen, as soon as this one is in front. If a link has
 * opened another screen above it, that one stays until the customer closes it. This one can't close before,
 * because iPhones close a modal screen only together with those above it.
 */
export const runInFront = (routeKey: string, act: () => void): void => {
  const found = findOpenRoute(routeKey);
  if (found?.isInFront || !containerRef.isReady()) act();
  else if (found) {
    postponed.set(routeKey, act);
    stopWatching ??= containerRef.addListener('state', runPostponed);
  }
};

/** Whether the screen will close as soon as the one above it has closed. */
export const isClosing = (routeKey: string): boolean => postponed.has(routeKey);
