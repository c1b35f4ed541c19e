/*
 * Describes navigation commands as effect messages, so that a module's update can return one
 * instead of touching the navigator itself. Nothing moves when an effect is made: `register.ts`
 * connects each message to the method of `service` that carries it out.
 */
import type {Effect, Update} from '@lmco/core-runtime';
import {e, pair} from '@lmco/core-runtime';
import type {NavigationRequest, NavigationState} from './types';

/**
 * A handler receives the payload as `data`, so its type must suit the `service` method behind it;
 * `back` carries none.
 */
export const effectMsgs = e.effects(
  {
    navigate: e.payload<NavigationRequest>(),
    replace: e.payload<NavigationRequest>(),
    reset: e.payload<NavigationState>(),
    back: e.payload('void'),
    pop: e.payload<number>(),
  },
  'smodule-navigation/effects',
);

export const makeNavigateEffect = (request: NavigationRequest): Effect => effectMsgs.navigate(request);
export const makeReplaceEffect = (request: NavigationRequest): Effect => effectMsgs.replace(request);
export const makeResetEffect = (state: NavigationState): Effect => effectMsgs.reset(state);
export const makeGoBackEffect = (): Effect => effectMsgs.back();
export const makePopEffect = (count: number): Effect => effectMsgs.pop(count);

/** The handler of a "go back" message: the state stays. */
export const handleGoBack = <State>(state: State): Update<State> => pair(state, makeGoBackEffect());
