import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeAnswerEffect, makeDispatchEffect, makeUpdate, next, pair, withData} from '@lmco/core-runtime';
import {clearCustomerData} from '../customer-data';
import type {Msg} from './messages';
import {effects, msgs} from './messages';
import type {State, Subscribers} from './state';
import {EStateType, isAuthorized, makeInitializationState, makeReadyState, selectAccessToken} from './state';

const notify = (state: State): Effects =>
  state.data.subscribers.map(subscriber => makeAnswerEffect(isAuthorized(state), subscriber));

const withSubscribers = (state: State, subscribers: Subscribers): State => withData(state, {subscribers});

export const init = (): Update<State> =>
  pair(makeInitializationState(), [
    effects.readToken({resultMsg: msgs.tokenRead.type}),
    effects.watchOtherTabs({resultMsg: msgs.tokenChanged.type}),
  ]);

const handle = makeUpdate<State, Msg>({
  '@shared-auth-token/tokenRead': (state, {accessToken, isUnreadable}) => {
    // A sign-in or sign-out that happened meanwhile is newer than the stored token.
    if (state.type !== EStateType.INITIALIZATION) return next(state);
    const ready = makeReadyState(accessToken, state.data.subscribers);
    if (isUnreadable) return next({...ready, data: {...ready.data, isUnreadable}});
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
    // Subscribers aren't notified if nothing has changed. A subscriber that sends its request again would get
    // another 401, which signs the customer out once more.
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
    // The device's storage isn't cleared here: the tab in which the previous customer signed out has done
    // that, and the data may be the next customer's by now.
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

/** Whether somebody signs in while the data of a customer whose session can't be read is still on the device. */
const replacesUnreadableSession = (msg: Msg, {type, data}: State): boolean =>
  type === EStateType.READY && data.isUnreadable === true && msg.type === msgs.setSession.type;

const isSameCustomer = (msg: Msg, previousToken: string): boolean =>
  msg.type === msgs.setSession.type
    ? msg.data.extra?.isSameCustomer === true
    : msg.type === msgs.tokenChanged.type && msg.data?.former === previousToken;

/**
 * Deletes the customer's data whenever their session ends. One session never replaces another directly: the
 * previous customer is signed out first, and then the message that signs in the next one is sent again.
 */
export const update = (msg: Msg, state: State, env: Env): Update<State> => {
  const [after, nextEffects] = handle(msg, state, env);
  const previousToken = selectAccessToken(state);
  const hasCustomerLeft = previousToken
    ? selectAccessToken(after) !== previousToken && !isSameCustomer(msg, previousToken)
    : replacesUnreadableSession(msg, state);
  if (!hasCustomerLeft) return pair(after, nextEffects);
  if (!isAuthorized(after)) return pair(after, [nextEffects, clearCustomerData()]);
  const left = makeReadyState(null, state.data.subscribers);
  return pair(left, [
    effects.removeToken({accessToken: previousToken}),
    previousToken ? notify(left) : [],
    clearCustomerData(),
    makeDispatchEffect(msg, env.id),
  ]);
};
