import {isEqual} from '@lmco/core-utils';
import type {NavigationState as LibraryState, RouterConfigOptions} from '@react-navigation/native';
import {StackRouter} from '@react-navigation/native';
import {declaredScreens, findStack, getContributions, STACKS} from './registry';
import {homeTabsName} from './screens';

type Route = LibraryState['routes'][number];

type StateCompleter = {getRehydratedState(state: never, options: RouterConfigOptions): LibraryState};

type InnerNavigator = {readonly router: StateCompleter; readonly options: RouterConfigOptions};

let tabRouter: StateCompleter | undefined;

/** The code of the tabs loads after the first screen, and calls this. */
export const setTabRouter = (router: StateCompleter): void => {
  tabRouter = router;
};

/** In the order of the tab bar. */
const TABS = [
  ...Object.values(STACKS).flatMap(({way: [first, tab]}) => (first === homeTabsName && tab ? [tab] : [])),
  'ProfileStack',
];

const findInnerNavigator = (name: string): InnerNavigator | undefined => {
  if (name === homeTabsName)
    return (
      tabRouter && {router: tabRouter, options: {routeNames: TABS, routeParamList: {}, routeGetIdList: {}}}
    );
  const stackKey = findStack(name)?.stackKey;
  // Some screens are declared only while their stack renders.
  if (!stackKey || getContributions(stackKey).some(contribution => typeof contribution === 'function'))
    return undefined;
  const screens = declaredScreens(stackKey);
  return {
    router: StackRouter({}),
    options: {
      routeNames: screens.map(screen => screen.name),
      routeParamList: Object.fromEntries(screens.map(screen => [screen.name, screen.initialParams])),
      routeGetIdList: {},
    },
  };
};

/**
 * Whether the parameters name a screen. They take precedence over the state, so the stack itself has to
 * resolve them.
 */
const requestsScreen = ({params}: Route): boolean =>
  params !== undefined && ('screen' in params || 'state' in params);

/**
 * Completes the state of a stack or a tab bar that opens with only a part of it. Otherwise it would do so
 * itself after rendering, and all stacks around it would re-render.
 */
const completeRoute = (route: Route): Route => {
  const {state} = route;
  if (!state || state.stale === false || requestsScreen(route)) return route;
  const inside = findInnerNavigator(route.name);
  if (!inside || !state.routes.every(({name}) => inside.options.routeNames.includes(name))) return route;
  const whole = inside.router.getRehydratedState(state as never, inside.options);
  return {...route, state: {...whole, routes: whole.routes.map(completeRoute)}};
};

/** Returns the same object for an unchanged route, because its screen would re-render otherwise. */
const reuseOrCompleteRoute = (known: readonly Route[], route: Route): Route => {
  const before = known.find(({key}) => key === route.key);
  return before &&
    before.name === route.name &&
    before.state === route.state &&
    isEqual(before.params, route.params)
    ? before
    : completeRoute(route);
};

/** Completes the state that a stack is reset to, with all stacks inside. */
export const completeState = (state: LibraryState, before: LibraryState): LibraryState => ({
  ...state,
  key: before.key,
  routes: state.routes.map(route => reuseOrCompleteRoute(before.routes, route)),
});
