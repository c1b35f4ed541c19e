import {isEqual} from '@lmco/core-utils';
import type {NavigationState as LibraryState, RouterConfigOptions} from '@react-navigation/native';
import {StackRouter} from '@react-navigation/native';
import {declaredScreens, findStack, getContributions, STACKS} from './registry';
import {homeTabsName} from './screens';

type Route = LibraryState['routes'][number];

type Completing = {getRehydratedState(state: never, options: RouterConfigOptions): LibraryState};

type Inside = {readonly router: Completing; readonly options: RouterConfigOptions};

let tabRouter: Completing | undefined;

/** The code of tabs comes after the first screen, and brings this with it. */
export const setTabRouter = (router: Completing): void => {
  tabRouter = router;
};

/** In the order of their bar. */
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
  // Some screens are declared only while their stack draws.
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

/** Parameters that name a screen go before the state: that is for the stack itself to sort out. */
const asksForScreen = ({params}: Route): boolean =>
  params !== undefined && ('screen' in params || 'state' in params);

/**
 * A stack or a tab bar that opens with a part of its state would complete it once it has been drawn, and tell all stacks
 * around it, which would be drawn anew for that.
 */
const withWholeState = (route: Route): Route => {
  const {state} = route;
  if (!state || state.stale === false || asksForScreen(route)) return route;
  const inside = findInside(route.name);
  if (!inside || !state.routes.every(({name}) => inside.options.routeNames.includes(name))) return route;
  const whole = inside.router.getRehydratedState(state as never, inside.options);
  return {...route, state: {...whole, routes: whole.routes.map(withWholeState)}};
};

/** What stays as it was remains the same record, or its page would be drawn anew. */
const keep = (known: readonly Route[], route: Route): Route => {
  const before = known.find(({key}) => key === route.key);
  return before &&
    before.name === route.name &&
    before.state === route.state &&
    isEqual(before.params, route.params)
    ? before
    : withWholeState(route);
};

/** Completes the state to which a stack is set, with all stacks inside. */
export const completeState = (state: LibraryState, before: LibraryState): LibraryState => ({
  ...state,
  key: before.key,
  routes: state.routes.map(route => keep(before.routes, route)),
});
