import {isEqual} from '@lmco/core-utils';
import type {NavigationState as LibraryState, RouterConfigOptions} from '@react-navigation/native';
import {StackRouter} from '@react-navigation/native';
import {declaredScreens, findStack, getContributions, STACKS} from './registry';
import {homeTabsName} from './screens';

type Route = LibraryState['routes'][number];

type Completing = {getRehydratedState(state: never, options: RouterConfigOptions): LibraryState};

type Inside = {readonly router: Completing; readonly options: RouterConfigOptions};

let tabRouter: Completing | undefined;

/** The code of the tabs loads after the first screen, and calls this. */
export const setTabRouter = (router: Completing): void => {
  tabRouter = router;
};

/** In the order of the tab bar. */
const TABS = [
  ...Object.values(STACKS).flatMap(({way: [first, tab]}) => (first === homeTabsName && tab ? [tab] : [])),
  'ProfileStack',
];

const findInside = (name: string): Inside | undefined => {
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
const asksForScreen = ({params}: Route): boolean =>
  params !== undefined && ('screen' in params || 'state' in params);

/**
 * Completes the state of a stack or a tab bar that opens with only a part of it. Otherwise it would do so
 * itself after rendering, and all stacks around it would re-render.
 */
const withWholeState = (route: Route): Route => {
  const {state} = route;
  if (!state || state.stale === false || asksForScreen(route)) return route;
  const inside = findInside(route.name);
  if (!inside || !state.routes.every(({name}) => inside.options.routeNames.includes(name))) return route;
  const whole = inside.router.getRehydratedState(state as never, inside.options);
  return {...route, state: {...whole, routes: whole.routes.map(withWholeState)}};
};

/** Returns the same object for an unchanged route, because its screen would re-render otherwise. */
const keep = (known: readonly Route[], route: Route): Route => {
  const before = known.find(({key}) => key === route.key);
  return before &&
    before.name === route.name &&
    before.state === route.state &&
    isEqual(before.params, route.params)
    ? before
    : withWholeState(route);
};

/** Completes the state that a stack is reset to, with all stacks inside. */
export const completeState = (state: LibraryState, before: LibraryState): LibraryState => ({
  ...state,
  key: before.key,
  routes: state.routes.map(route => keep(before.routes, route)),
});
