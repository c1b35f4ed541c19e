import type {Env, Update} from '@lmco/core-runtime';
import {makeUpdate, next, pair} from '@lmco/core-runtime';
import {publicAuthApi, publicUserIdApi} from '@lmco/smodule-auth';
import {publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {
  makeNotifyErrorEffect,
  makeNotifySuccessEffect,
  makeSetClickstreamUserInfoEffect,
  makeTrackUserInfoLoadedEffect,
  requestUserInfoEffect,
} from './effects';
import type {LoadInvoker, Msg, Subscription} from './messages';
import {msgs} from './messages';
import type {State, Subscribers} from './state';
import {EState, makeEmptyState, makeErrorState, makeLoadedState, makeLoadingState} from './state';

const load = (state: Pick<State, 'data'> | undefined, env: Env, invoker?: LoadInvoker): Update<State> =>
  pair(makeLoadingState(true, state), requestUserInfoEffect(env.id, msgs.LOADED.type, invoker));

const withSubscribers = (state: State, subscribers: Subscribers): State =>
  ({...state, data: {...state.data, subscribers}}) as State;

const subscribe = (subscribers: Subscribers, {type, moduleId, resultMsg}: Subscription): Subscribers => {
  const known = subscribers[type] ?? [];
  const isKnown = known.some(other => other.moduleId === moduleId && other.resultMsg === resultMsg);
  return isKnown ? subscribers : {...subscribers, [type]: [...known, {moduleId, resultMsg}]};
};

export const init = (env: Env): Update<State> => {
  const follow = publicAuthApi.subscribe(env.id, msgs.UPDATE_AUTORIZATION.type);
  if (!env.isAuthorized) return pair(makeEmptyState(false), follow);
  const [state, request] = load(undefined, env);
  return pair(state, [follow, request]);
};

export const update = makeUpdate<State, Msg, Env>({
  UPDATE_AUTORIZATION: (state, _, env) => {
    const {subscribers, isAuthorized} = state.data;
    // Nothing of a former customer stays.
    const empty = makeEmptyState(false, {data: {subscribers, isAuthorized}});
    return env.isAuthorized ? load(empty, env) : pair(empty, publicHttpApi.abort(env.id));
  },

  LOADED: (state, answer, env) => {
    const result = readAnswer(answer);
    const {subscribers} = state.data;
    const invoker = answer.ok ? answer.success.extra : answer.error.extra;
    const hearers = invoker
      ? {...subscribers, loaded: [...(subscribers.loaded ?? []), invoker]}
      : subscribers;
    if (!result.ok)
      return pair(makeErrorState(state, env.isAuthorized), makeNotifyErrorEffect(hearers, result.error));
    const {user} = result.success;
    return pair(makeLoadedState(state, user), [
      publicUserIdApi.setUserId(user.id),
      makeNotifySuccessEffect(hearers, user),
      makeSetClickstreamUserInfoEffect(user),
      makeTrackUserInfoLoadedEffect(state, user),
    ]);
  },

  REFRESH: (state, {invoker}, env) => (env.isAuthorized ? load(state, env, invoker) : next(state)),

  START_LOADING: (state, _, env) =>
    !env.isAuthorized || state.type === EState.Loaded || state.type === EState.Loading
      ? next(state)
      : load(state, env),

  // An answer to the former customer's change may come after the sign-out.
  SET_USER_INFO: (state, userInfo, env) => next(env.isAuthorized ? makeLoadedState(state, userInfo) : state),

  SUBSCRIBE: (state, subscription) =>
    next(withSubscribers(state, subscribe(state.data.subscribers, subscription))),

  UNSUBSCRIBE: (state, {moduleID}) => {
    const {loaded = [], loadedSuccess = []} = state.data.subscribers;
    const isOther = ({moduleId}: {readonly moduleId: string}) => moduleId !== moduleID;
    return next(
      withSubscribers(state, {loaded: loaded.filter(isOther), loadedSuccess: loadedSuccess.filter(isOther)}),
    );
  },
});
