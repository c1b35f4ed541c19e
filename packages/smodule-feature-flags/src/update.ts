import type {Effects, Env, Result, Update} from '@lmco/core-runtime';
import {
  envWith,
  makeDispatchEffect,
  makeErrRes,
  makeInvokerMsg,
  makeSucRes,
  makeUpdate,
  mapResult,
  next,
  none,
  pair,
  parseJSON,
  stringifyJSON,
  unwrapResult,
} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {createKey, makeGetItemEffect, makeSetItemEffect} from '@lmco/core-storage';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import type {HttpAnswer} from '@lmco/smodule-http';
import {EHTTPMethod, Paths, publicHttpApi} from '@lmco/smodule-http';
import type {FlagsSpawnFlags} from './api';
import type {Msg} from './messages';
import {msgs} from './messages';
import {isErrorResponse, parseJson} from './server';
import type {FetchInvoker, FlagsByName, State} from './state';
import {
  _selectFeatureFlag,
  EFeatureFlagState,
  EFeatureFlagsStateType,
  featureStateOf,
  isFetching,
  makeErrorState,
  makeLoadingState,
  makeReadyState,
  makeRefetchingState,
  trackedFFUpdater,
  updateLocalFlags,
} from './state';

/** Start-up waits for the flags, so a slow answer must end before the customer gives up. */
const TIMEOUT_MS = 10_000;

export const provideFlagsEnv = envWith<{readonly timeout: number}, FlagsSpawnFlags>({
  get timeout() {
    return TIMEOUT_MS;
  },
});
export type FlagsEnv = Env<FlagsSpawnFlags> & {readonly timeout: number};

const localFlagsKey = createKey('feature-flags/local');

const fetchFlags = (env: FlagsEnv): Effects => {
  const host = env.config.AB_TEST_API;
  const path = Paths.feature.flags({
    userId: env.flags.userId,
    anonymousId: env.flags.anonymousId,
    version: env.numericVersion,
    platform: env.platform,
  });
  return publicHttpApi.get({
    host,
    path,
    headers: {'Cache-Control': 'no-cache'},
    timeout: env.timeout,
    ignoreAuth: true,
    invoker: {moduleId: env.id, resultMsg: msgs.FEATURE_FLAGS_RESPONSE_RECEIVED.type},
    extra: {host, template: path.template, method: EHTTPMethod.GET},
  });
};

const readFlags = (answer: HttpAnswer): Result<FlagsByName> => {
  if (!answer.ok) return answer;
  const parsed = parseJson(answer.success.body);
  if (!parsed.ok) return parsed;
  if (isErrorResponse(parsed.success)) return makeErrRes(new Error('The flags host refused the request'));
  return makeSucRes(Object.assign({}, ...Object.values(parsed.success.data?.groups ?? {})) as FlagsByName);
};

const notifyInvokersEffect = (invokers: readonly FetchInvoker[], result: Result<undefined>): Effects =>
  invokers.length === 0
    ? none()
    : invokers.map(invoker => makeDispatchEffect(makeInvokerMsg(result, invoker), invoker.moduleId));

const readLocalFlags = (item: string | null) =>
  z.safeParse(
    z.record(z.string(), z.string()),
    item === null ? {} : unwrapResult(parseJSON(item), {ok: json => json, err: () => ({})}),
  ).data ?? {};

export const init = (env: FlagsEnv): Update<State> =>
  pair(makeLoadingState(), [
    makeGetItemEffect({key: localFlagsKey, resultMsgType: msgs.LOCAL_FLAGS_RECEIVED.type}),
    fetchFlags(env),
  ]);

export const update = makeUpdate<State, Msg, FlagsEnv>({
  FEATURE_FLAGS_RESPONSE_RECEIVED: (state, answer) => {
    if (!isFetching(state)) return next(state);
    const flags = readFlags(answer);
    const ended = flags.ok ? makeReadyState(state, flags.success) : makeErrorState(state, flags.error);
    return pair(
      ended,
      notifyInvokersEffect(
        state.data.invokers,
        mapResult(flags, () => undefined),
      ),
    );
  },

  REFETCH: (state, {invoker}, env) => {
    const fetching = isFetching(state) ? state : makeRefetchingState(state);
    const {invokers} = fetching.data;
    return pair(
      invoker ? {...fetching, data: {...fetching.data, invokers: [...invokers, invoker]}} : fetching,
      isFetching(state) ? none() : fetchFlags(env),
    );
  },

  TRACK_FLAGS_USED: (state, {flagNames}) => {
    let tracked = state;
    const events: Effects[] = [];
    for (const name of flagNames) {
      if (tracked.type !== EFeatureFlagsStateType.READY || tracked.data.trackedFlagNames.includes(name))
        continue;
      tracked = trackedFFUpdater(tracked, name);
      const featureState = _selectFeatureFlag(state, name)
        ? featureStateOf(state, name)
        : EFeatureFlagState.NOT_FOUND;
      events.push(
        publicAnalyticsApi.trackEvent({
          eventName: 'AB Test Used on Client',
          eventData: {label: name, featureState},
        }),
      );
    }
    return pair(tracked, events);
  },

  LOCAL_FLAGS_RECEIVED: (state, {item}) =>
    next(updateLocalFlags(state, {...readLocalFlags(item), ...state.data.localFlagsByName})),

  SET_LOCAL_FLAG: (state, {name, featureState}) => {
    const {[name]: _, ...others} = state.data.localFlagsByName;
    const local = featureState === null ? others : {...others, [name]: featureState};
    return pair(
      updateLocalFlags(state, local),
      makeSetItemEffect({key: localFlagsKey, item: stringifyJSON(local)}),
    );
  },
});
