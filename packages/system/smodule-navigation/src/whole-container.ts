import type {NavigationContainer} from './container';
import type {NavigationRoute, NavigationState} from './types';

export type LibraryContainer = NavigationContainer & {
  /** As it was set, with the stacks inside that haven't been drawn yet. */
  getState(): NavigationState | undefined;
};

const withInner = (state: NavigationState, known: NavigationState | undefined): NavigationState => {
  const routes = state.routes.map((route, i): NavigationRoute => {
    const set = known?.routes[i];
    if (set?.key !== route.key || !set?.state || set.state === route.state) return route;
    return {...route, state: route.state ? withInner(route.state, set.state) : set.state} as NavigationRoute;
  });
  return routes.every((route, i) => route === state.routes[i]) ? state : {...state, routes};
};

const shownIn = ({routes, index = routes.length - 1}: NavigationState): NavigationRoute | undefined => {
  const route = routes[index];
  return route?.state ? shownIn(route.state) : route;
};

/**
 * A page is drawn a moment after it has set off, and until then the library leaves out the stacks in it. Nobody would be
 * told of them later, since nothing changes any more when they are drawn.
 */
export const withWholeState = (container: LibraryContainer): NavigationContainer => {
  const getRootState = (): NavigationState | undefined => {
    const state = container.getRootState();
    return state && withInner(state, container.getState());
  };
  const getCurrentRoute = (): NavigationRoute | undefined => {
    const state = getRootState();
    return state && shownIn(state);
  };
  return {...container, getRootState, getCurrentRoute};
};
