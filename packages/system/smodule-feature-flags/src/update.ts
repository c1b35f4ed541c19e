import type {AnswerType, Effects, Env, Result, Update} from '@lmco/core-runtime';
import {
  envWith,
  makeAnswerEffect,
  makeDelayedDispatchEffect,
  makeErrRes,
  makeSucRes,
  makeUpdate,
  mapResult,
  next,
  none,
  pair,
  stringifyJSON,
} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {createKey, makeGetItemEffect, makeSetItemEffect} from '@lmco/core-storage';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import type {HttpAnswer} from '@lmco/smodule-http';
import {EHTTPMethod, Paths, publicHttpApi} from '@lmco/smodule-http';
import {publicOptionsRepositoryApi} from '@lmco/smodule-options-repository';
import type {FlagsSpawnFlags} from './api';
import type {Msg} from './messages';
import {msgs} from './messages';
import {isErrorResponse, parseJson} from './server';
import type {FetchInvoker, FetchingState, FlagsByName, State} from './state';
import {
  _selectFeatureFlag,
  EFeatureFlagState,
  EFeatureFlagsStateType,
  getOwnFeatureState,
  isFetching,
  makeErrorState,
  makeLoadingState,
  makeReadyState,
  makeRefetchingState,
  trackedFFUpdater,
  updateLocalFlags,
} from './state';

/** The startup waits for the flags, so a slow request must end before the customer gives up. */
const TIMEOUT_MS = 10_000;

export const provideFlagsEnv = envWith<{readonly timeout: number}, FlagsSpawnFlags>({
  get timeout() {
    return TIMEOUT_MS;
  },
});
export type FlagsEnv = Env<FlagsSpawnFlags> & {readonly timeout: number};

const getAnonymousId = (env: FlagsEnv): string => env.flags.anonymousId || env.anonymousId || '';

/** If there are flags from an earlier start, the startup waits no longer than this for new ones. */
const MAX_STARTUP_WAIT_MS = 2500;

const localFlagsKey = createKey('feature-flags/local');
const storedFlagsKey = createKey('feature-flags/kept');

const fetchFlags = (
  env: FlagsEnv,
  resultMsg: AnswerType<HttpAnswer> = msgs.FEATURE_FLAGS_RESPONSE_RECEIVED.type,
): Effects => {
  const host = env.config.AB_TEST_API;
  const path = Paths.feature.flags({
    userId: env.flags.userId,
    anonymousId: getAnonymousId(env),
    version: env.numericVersion,
    platform: env.platform,
  });
  return publicHttpApi.get({
    host,
    path,
    headers: {'Cache-Control': 'no-cache'},
    timeout: env.timeout,
    ignoreAuth: true,
    invoker: {moduleId: env.id, resultMsg},
    extra: {host, template: path.template, method: EHTTPMethod.GET},
  });
};

const parseFlags = (answer: HttpAnswer): Result<FlagsByName> => {
  if (!answer.ok) return answer;
  const parsed = parseJson(answer.success.body);
  if (!parsed.ok) return parsed;
  if (isErrorResponse(parsed.success)) return makeErrRes(new Error('The flags host refused the request'));
  return makeSucRes(Object.assign({}, ...Object.values(parsed.success.data?.groups ?? {})) as FlagsByName);
};

const StoredFlags = z.record(z.string(), z.object({params: z.record(z.string(), z.string())}));

/** Returns `undefined` if the device has stored none. */
const parseStoredFlags = (item: string | null): FlagsByName | undefined => z.readJSON(StoredFlags, item);

const storeFlags = (flags: Result<FlagsByName>): Effects =>
  flags.ok
    ? makeSetItemEffect({key: storedFlagsKey, item: stringifyJSON(flags.success), canWait: true})
    : none();

const requestStoredFlags = (): Effects =>
  makeGetItemEffect({key: storedFlagsKey, resultMsgType: msgs.STORED_FLAGS_RECEIVED.type});

const notifyInvokersEffect = (invokers: readonly FetchInvoker[], result: Result<undefined>): Effects =>
  invokers.length === 0 ? none() : invokers.map(invoker => makeAnswerEffect(result, invoker));

const readLocalFlags = (item: string | null) => z.readJSON(z.record(z.string(), z.string()), item) ?? {};

export const init = (env: FlagsEnv): Update<State> =>
  pair(makeLoadingState(), [
    makeGetItemEffect({key: localFlagsKey, resultMsgType: msgs.LOCAL_FLAGS_RECEIVED.type}),
    fetchFlags(env),
    makeDelayedDispatchEffect(msgs.FLAGS_ARE_LATE(), env.id, {timeMs: MAX_STARTUP_WAIT_MS}),
    // On a slow first start, the flags can't wait for the id. They are requested again when it arrives.
    getAnonymousId(env)
      ? none()
      : publicOptionsRepositoryApi.subscribe({
          moduleId: env.id,
          resultMsg: msgs.ANONYMOUS_ID_RECEIVED.type,
          observedField: 'anonymousId',
        }),
  ]);

/** Ends a fetch and notifies the modules that wait for it. */
const finishFetching = (state: FetchingState, flags: Result<FlagsByName>): Update<State> =>
  pair(
    flags.ok ? makeReadyState(state, flags.success) : makeErrorState(state, flags.error),
    notifyInvokersEffect(
      state.data.invokers,
      mapResult(flags, () => undefined),
    ),
  );

export const update = makeUpdate<State, Msg, FlagsEnv>({
  FEATURE_FLAGS_RESPONSE_RECEIVED: (state, answer) => {
    const flags = parseFlags(answer);
    // Late flags are stored for the next start.
    if (!isFetching(state)) return pair(state, storeFlags(flags));
    if (!flags.ok) return pair({...state, data: {...state.data, error: flags.error}}, requestStoredFlags());
    const [ready, notifications] = finishFetching(state, flags);
    return pair(ready, [notifications, storeFlags(flags)]);
  },

  FLAGS_ARE_LATE: state => pair(state, isFetching(state) ? requestStoredFlags() : none()),

  // If only the flag server is down, customers can still use the app with the stored flags.
  STORED_FLAGS_RECEIVED: (state, {item}) => {
    if (!isFetching(state)) return next(state);
    const storedFlags = parseStoredFlags(item);
    if (storedFlags) return finishFetching(state, makeSucRes(storedFlags));
    return 'error' in state.data ? finishFetching(state, makeErrRes(state.data.error)) : next(state);
  },

  ANONYMOUS_ID_RECEIVED: (state, anonymousId, env) =>
    anonymousId
      ? pair(state, [
          publicOptionsRepositoryApi.unsubscribe(env.id),
          fetchFlags(env, msgs.FLAGS_OF_DEVICE_RECEIVED.type),
        ])
      : next(state),

  // The current flags stay until new ones have arrived.
  FLAGS_OF_DEVICE_RECEIVED: (state, answer) => {
    const flags = parseFlags(answer);
    if (!flags.ok) return next(state);
    const [ready, notifications] = isFetching(state)
      ? finishFetching(state, flags)
      : next<State>(makeReadyState(state, flags.success));
    return pair(ready, [notifications, storeFlags(flags)]);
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
        ? getOwnFeatureState(state, name)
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
