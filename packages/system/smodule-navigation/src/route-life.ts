import {containerRef} from './container';
import type {NavigationState} from './types';

type End = () => void;

const endings = new Map<string, Set<End>>();

/** Calls `end` once the route has left its stack for good, not when its view is only covered or unmounted. */
export const whenRouteLeaves = (routeKey: string, end: End): void => {
  const known = endings.get(routeKey);
  if (known) known.add(end);
  else endings.set(routeKey, new Set([end]));
};

export const forgetEnding = (routeKey: string, end: End): void => {
  endings.get(routeKey)?.delete(end);
};

export const endRoute = (routeKey: string): void => {
  const ends = endings.get(routeKey);
  endings.delete(routeKey);
  for (const end of ends ?? []) end();
};

const addKeys = (state: NavigationState | undefined, keys: Set<string>): Set<string> => {
  for (const route of state?.routes ?? []) {
    if (route.key !== undefined) keys.add(route.key);
    addKeys(route.state, keys);
  }
  return keys;
};

/** A stack whose parameters ask for another screen drops its screens without an event: they are found here. */
export const endLeftRoutes = (): void => {
  if (endings.size === 0) return;
  const staying = addKeys(containerRef.getRootState(), new Set());
  for (const routeKey of [...endings.keys()]) if (!staying.has(routeKey)) endRoute(routeKey);
};
