import type {Effect, Effects, Env, Update} from '@lmco/core-runtime';
import {e, none, pair} from '@lmco/core-runtime';
import {keepCheckoutBelow} from './routes/kept-routes';
import type {ScreenName} from './screen-table';
import type {NavigationRequest, NavigationRoute, ResetRequest} from './types';

export const effectMsgs = e.effects(
  {
    navigate: e.payload<NavigationRequest>(),
    replace: e.payload<NavigationRequest>(),
    reset: e.payload<ResetRequest>(),
    back: e.payload('void'),
    pop: e.payload<number>(),
  },
  'smodule-navigation/effects',
);

export const makeNavigateEffect = (request: NavigationRequest): Effect => effectMsgs.navigate(request);
export const makeReplaceEffect = (request: NavigationRequest): Effect => effectMsgs.replace(request);
export const makeResetEffect = (state: ResetRequest): Effect => effectMsgs.reset(state);
export const makeGoBackEffect = (): Effect => effectMsgs.back();
export const makePopEffect = (count: number): Effect => effectMsgs.pop(count);

/** Opens the last of these pages above the others or, if the customer is at the checkout, above that. */
export const makeOpenAbovePagesEffect = (
  pages: readonly NavigationRoute[],
  {navigationRootState: root}: Pick<Env, 'navigationRootState'>,
): Effect => {
  const routes = keepCheckoutBelow(pages, root);
  return makeResetEffect({routes, index: routes.length - 1});
};

/**
 * Closes a screen whose response came late. If a link has opened another screen over it by now, that one
 * stays.
 */
export const makeCloseScreenEffect = (
  {currentRoute, navigationRootState: root}: Pick<Env, 'currentRoute' | 'navigationRootState'>,
  screenName: ScreenName,
): Effects => {
  if (currentRoute?.name === screenName) return makeGoBackEffect();
  const routes = root?.routes.filter(({name}) => name !== screenName) ?? [];
  return root && routes.length < root.routes.length
    ? makeResetEffect({...root, index: routes.length - 1, routes})
    : none();
};

/** Handles a "go back" message without changing the state. */
export const handleGoBack = <State>(state: State): Update<State> => pair(state, makeGoBackEffect());
