import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeAnswerEffect, makeDispatchEffect, makeUpdate, next, pair} from '@lmco/core-runtime';
import {forgetCustomersOwn} from '../customers-own';
import type {Msg} from './messages';
import {effects, msgs} from './messages';
import type {State, Subscribers} from './state';
import {EStateType, isAuthorized, makeInitializationState, makeReadyState, selectAccessToken} from './state';

const notify = (state: State): Effects =>
  state.data.subscribers.map(subscriber => makeAnswerEffect(isAuthorized(state), subscriber));

const withSubscribers = (state: State, subscribers: Subscribers): State =>
  ({...state, data: {...state.data, subscribers}}) as State;

export const init = (): Update<State> =>
  pair(makeInitializationState(), [
    effects.readToken({resultMsg: msgs.tokenRead.type}),
    effects.watchOtherTabs({resultMsg: msgs.tokenChanged.type}),
  ]);

const handle = makeUpdate<State, Msg>({
  '@shared-auth-token/tokenRead': (state, accessToken) => {
    // Whoever signed in or out meanwhile knows better than the store.
    if (state.type !== EStateType.INITIALIZATION) return next(state);
    const ready = makeReadyState(accessToken, state.data.subscribers);
    return isAuthorized(ready) ? pair(ready, notify(ready)) : next(ready);
  },

  '@shared-auth-token/setSession': (state, {session, extra}) => {
    const {accessToken} = session;
    const ready = makeReadyState(accessToken || null, state.data.subscribers);
    const former = (extra?.isSameCustomer && selectAccessToken(state)) || undefined;
    return pair(ready, [
      accessToken ? effects.storeToken({accessToken, former}) : effects.removeToken({accessToken: null}),
      notify(ready),
    ]);
  },

  '@shared-auth-token/logout': (state, {isRefused}) => {
    // Nobody is told when nothing has changed: a subscriber that asks the service again would be refused again, and
    // that logs out once more.
    if (state.type === EStateType.READY && !selectAccessToken(state)) return next(state);
    const signedOut = makeReadyState(null, state.data.subscribers);
    const ready = isRefused ? {...signedOut, data: {...signedOut.data, isRefused}} : signedOut;
    const accessToken = selectAccessToken(state);
    return pair(ready, [effects.removeToken({accessToken}), accessToken ? notify(ready) : []]);
  },

  '@shared-auth-token/tokenChanged': (state, stored) => {
    const accessToken = stored?.accessToken ?? null;
    if (state.type !== EStateType.READY || accessToken === selectAccessToken(state)) return next(state);
    const ready = makeReadyState(accessToken, state.data.subscribers);
    // What lies on the device may be the next customer's by now: the tab in which the former one left has cleared it.
    return pair(ready, notify(ready));
  },

  '@shared-auth-token/addSubscriber': (state, subscriber) => {
    const {subscribers} = state.data;
    const isKnown = subscribers.some(
      ({moduleId, resultMsg}) => moduleId === subscriber.moduleId && resultMsg === subscriber.resultMsg,
    );
    return next(isKnown ? state : withSubscribers(state, [...subscribers, subscriber]));
  },

  '@shared-auth-token/removeSubscriber': (state, {moduleId}) =>
    next(
      withSubscribers(
        state,
        state.data.subscribers.filter(subscriber => subscriber.moduleId !== moduleId),
      ),
    ),
});

const isSameCustomer = (msg: Msg, held: string): boolean =>
  msg.type === msgs.setSession.type
    ? msg.data.extra?.isSameCustomer === true
    : msg.type === msgs.tokenChanged.type && msg.data?.former === held;

/**
 * Whatever ends a session, the app forgets its customer. And no session takes the place of another: a message that brings
 * the next customer comes again once the former one has left as everybody does.
 */
export const update = (msg: Msg, state: State, env: Env): Update<State> => {
  const [after, following] = handle(msg, state, env);
  const held = selectAccessToken(state);
  if (!held || selectAccessToken(after) === held || isSameCustomer(msg, held)) return pair(after, following);
  if (!isAuthorized(after)) return pair(after, [following, forgetCustomersOwn()]);
  const left = makeReadyState(null, state.data.subscribers);
  return pair(left, [
    effects.removeToken({accessToken: held}),
    notify(left),
    forgetCustomersOwn(),
    makeDispatchEffect(msg, env.id),
  ]);
};
