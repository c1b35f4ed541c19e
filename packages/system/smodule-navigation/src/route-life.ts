import {containerRef} from './container';
import type {NavigationState} from './types';

type OnClose = () => void;

const closeCallbacks = new Map<string, Set<OnClose>>();

/** Calls `end` once the route has left its stack for good, not when its view is only covered or unmounted. */
export const runWhenRouteCloses = (routeKey: string, end: OnClose): void => {
  const known = closeCallbacks.get(routeKey);
  if (known) known.add(end);
  else closeCallbacks.set(routeKey, new Set([end]));
};

export const removeCloseCallback = (routeKey: string, end: OnClose): void => {
  closeCallbacks.get(routeKey)?.delete(end);
};

const runCloseCallbacks = (routeKey: string): void => {
  const callbacks = closeCallbacks.get(routeKey);
  closeCallbacks.delete(routeKey);
  // In reverse order, because a view may have to send a message to its module before that ends.
  for (const end of [...(callbacks ?? [])].reverse()) end();
};

export const getRouteKeys = (
  state: NavigationState | undefined,
  keys = new Set<string>(),
): ReadonlySet<string> => {
  for (const route of state?.routes ?? []) {
    if (route.key !== undefined) keys.add(route.key);
    getRouteKeys(route.state, keys);
  }
  return keys;
};

export const isRouteOpen = (routeKey: string): boolean =>
  getRouteKeys(containerRef.getRootState()).has(routeKey);

/**
 * Ends routes that have left their stack. Called after every change, because a nested stack that hasn't
 * rendered yet may still list other screens than it keeps.
 */
export const endClosedRoutes = (routeKeys: readonly string[] = [...closeCallbacks.keys()]): void => {
  if (closeCallbacks.size === 0) return;
  const openKeys = getRouteKeys(containerRef.getRootState());
  for (const routeKey of routeKeys) if (!openKeys.has(routeKey)) runCloseCallbacks(routeKey);
};
