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

const getAnonymousId = (env: FlagsEnv): string => env.flags.anonymousId || env.anonymousId || '';

/** Whoever has flags from an earlier start waits no longer for new ones. */
const PATIENCE_MS = 2500;

const localFlagsKey = createKey('feature-flags/local');
const keptFlagsKey = createKey('feature-flags/kept');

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

const readFlags = (answer: HttpAnswer): Result<FlagsByName> => {
  if (!answer.ok) return answer;
  const parsed = parseJson(answer.success.body);
  if (!parsed.ok) return parsed;
  if (isErrorResponse(parsed.success)) return makeErrRes(new Error('The flags host refused the request'));
  return makeSucRes(Object.assign({}, ...Object.values(parsed.success.data?.groups ?? {})) as FlagsByName);
};

const KeptFlags = z.record(z.string(), z.object({params: z.record(z.string(), z.string())}));

/** Nothing when the device has kept none. */
const readKeptFlags = (item: string | null): FlagsByName | undefined => z.readJSON(KeptFlags, item);

const keep = (flags: Result<FlagsByName>): Effects =>
  flags.ok
    ? makeSetItemEffect({key: keptFlagsKey, item: stringifyJSON(flags.success), canWait: true})
    : none();

const askForKept = (): Effects =>
  makeGetItemEffect({key: keptFlagsKey, resultMsgType: msgs.KEPT_FLAGS_RECEIVED.type});

const notifyInvokersEffect = (invokers: readonly FetchInvoker[], result: Result<undefined>): Effects =>
  invokers.length === 0 ? none() : invokers.map(invoker => makeAnswerEffect(result, invoker));

const readLocalFlags = (item: string | null) => z.readJSON(z.record(z.string(), z.string()), item) ?? {};

export const init = (env: FlagsEnv): Update<State> =>
  pair(makeLoadingState(), [
    makeGetItemEffect({key: localFlagsKey, resultMsgType: msgs.LOCAL_FLAGS_RECEIVED.type}),
    fetchFlags(env),
    makeDelayedDispatchEffect(msgs.FLAGS_ARE_LATE(), env.id, {timeMs: PATIENCE_MS}),
    // On a slow first start the flags can't wait for the id.
    getAnonymousId(env)
      ? none()
      : publicOptionsRepositoryApi.subscribe({
          moduleId: env.id,
          resultMsg: msgs.ANONYMOUS_ID_RECEIVED.type,
          observedField: 'anonymousId',
        }),
  ]);

/** The end of a fetch: whoever waits for it is told. */
const receive = (state: FetchingState, flags: Result<FlagsByName>): Update<State> =>
  pair(
    flags.ok ? makeReadyState(state, flags.success) : makeErrorState(state, flags.error),
    notifyInvokersEffect(
      state.data.invokers,
      mapResult(flags, () => undefined),
    ),
  );

export const update = makeUpdate<State, Msg, FlagsEnv>({
  FEATURE_FLAGS_RESPONSE_RECEIVED: (state, answer) => {
    const flags = readFlags(answer);
    // What comes too late is for the next start.
    if (!isFetching(state)) return pair(state, keep(flags));
    if (!flags.ok) return pair({...state, data: {...state.data, error: flags.error}}, askForKept());
    const [ready, told] = receive(state, flags);
    return pair(ready, [told, keep(flags)]);
  },

  FLAGS_ARE_LATE: state => pair(state, isFetching(state) ? askForKept() : none()),

  // Nobody is kept out of the shops because the host of the flags alone is down.
  KEPT_FLAGS_RECEIVED: (state, {item}) => {
    if (!isFetching(state)) return next(state);
    const kept = readKeptFlags(item);
    if (kept) return receive(state, makeSucRes(kept));
    return 'error' in state.data ? receive(state, makeErrRes(state.data.error)) : next(state);
  },

  ANONYMOUS_ID_RECEIVED: (state, anonymousId, env) =>
    anonymousId
      ? pair(state, [
          publicOptionsRepositoryApi.unsubscribe(env.id),
          fetchFlags(env, msgs.FLAGS_OF_DEVICE_RECEIVED.type),
        ])
      : next(state),

  // The flags in force stay until better ones are there.
  FLAGS_OF_DEVICE_RECEIVED: (state, answer) => {
    const flags = readFlags(answer);
    if (!flags.ok) return next(state);
    const [ready, told] = isFetching(state)
      ? receive(state, flags)
      : next<State>(makeReadyState(state, flags.success));
    return pair(ready, [told, keep(flags)]);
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
