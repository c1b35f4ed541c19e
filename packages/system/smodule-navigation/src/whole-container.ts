import type {NavigationContainer} from './container';
import type {NavigationRoute, NavigationState} from './types';

export type LibraryContainer = NavigationContainer & {
  /** The state as it was set, with the stacks inside that haven't rendered yet. */
  getState(): NavigationState | undefined;
};

const addInnerStates = (state: NavigationState, known: NavigationState | undefined): NavigationState => {
  const routes = state.routes.map((route, i): NavigationRoute => {
    const set = known?.routes[i];
    if (set?.key !== route.key || !set?.state || set.state === route.state) return route;
    return {
      ...route,
      state: route.state ? addInnerStates(route.state, set.state) : set.state,
    } as NavigationRoute;
  });
  return routes.every((route, i) => route === state.routes[i]) ? state : {...state, routes};
};

const getInnermostRoute = ({
  routes,
  index = routes.length - 1,
}: NavigationState): NavigationRoute | undefined => {
  const route = routes[index];
  return route?.state ? getInnermostRoute(route.state) : route;
};

/**
 * Adds nested stacks to the state before they have rendered. A screen renders only after its animation has
 * started, and the library leaves its stacks out until then. It sends no event later, because nothing changes
 * when they render.
 */
export const withWholeState = (container: LibraryContainer): NavigationContainer => {
  const getRootState = (): NavigationState | undefined => {
    const state = container.getRootState();
    return state && addInnerStates(state, container.getState());
  };
  const getCurrentRoute = (): NavigationRoute | undefined => {
    const state = getRootState();
    return state && getInnermostRoute(state);
  };
  return {...container, getRootState, getCurrentRoute};
};
