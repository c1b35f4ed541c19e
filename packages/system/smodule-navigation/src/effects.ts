import type {Effect, Env, Update} from '@lmco/core-runtime';
import {e, pair} from '@lmco/core-runtime';
import {keepCheckoutBelow} from './routes/kept-routes';
import type {ScreenName} from './screen-table';
import type {NavigationRequest, NavigationRoute, ResetRequest} from './types';

type ClosedScreens = {
  /** Names of the screens of which the front one closes. If empty, the module's own screen closes. */
  readonly from: readonly ScreenName[];
};

export const effectMsgs = e.effects(
  {
    navigate: e.payload<NavigationRequest>(),
    replace: e.payload<{readonly request: NavigationRequest} & ClosedScreens>(),
    reset: e.payload<ResetRequest>(),
    back: e.payload<ClosedScreens>(),
    closeAll: e.payload<readonly ScreenName[]>(),
    pop: e.payload<ClosedScreens & {readonly count: number}>(),
  },
  'smodule-navigation/effects',
);

export const makeNavigateEffect = (request: NavigationRequest): Effect => effectMsgs.navigate(request);
export const makeResetEffect = (state: ResetRequest): Effect => effectMsgs.reset(state);

/**
 * Closes the screen that shows the module: the one whose view has sent the message or, after a response, the
 * front one. If a link has opened another screen above it, that one stays.
 */
export const makeGoBackEffect = (): Effect => effectMsgs.back({from: []});

/** Closes the front one of these screens if one is open, also if it doesn't show the module. */
export const makeCloseScreenEffect = (...from: readonly ScreenName[]): Effect => effectMsgs.back({from});

/** Closes all of these screens that are open. */
export const makeCloseAllScreensEffect = (...names: readonly ScreenName[]): Effect =>
  effectMsgs.closeAll(names);

/** Opens a screen in place of the module's screen or, if names are given, in place of one of those. */
export const makeReplaceEffect = (request: NavigationRequest, ...from: readonly ScreenName[]): Effect =>
  effectMsgs.replace({request, from});

/** Closes the module's screen, and the `count - 1` screens below it. */
export const makePopEffect = (count: number, ...from: readonly ScreenName[]): Effect =>
  effectMsgs.pop({count, from});

/** Opens the last of these pages above the others or, if the customer is at the checkout, above that. */
export const makeOpenAbovePagesEffect = (
  pages: readonly NavigationRoute[],
  {navigationRootState: root}: Pick<Env, 'navigationRootState'>,
): Effect => {
  const routes = keepCheckoutBelow(pages, root);
  return makeResetEffect({routes, index: routes.length - 1});
};

/** Handles a "go back" message without changing the state. */
export const handleGoBack = <State>(state: State): Update<State> => pair(state, makeGoBackEffect());
