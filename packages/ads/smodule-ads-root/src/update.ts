import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeAnswerEffect, makeUpdate, next, pair, stringifyJSON} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {makeGetItemEffect, makeSetItemEffect} from '@lmco/core-storage';
import {extraOf, getErrorHumanMessage, Paths, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {publicRootApi} from '@lmco/smodule-root';
import {publicSnackbarApi} from '@lmco/smodule-snackbar';
import {getAdIdFromEnv, getShippingMethodKind} from './device';
import {adsRoot} from './ids';
import type {AdsRequest, Msg} from './messages';
import {msgs} from './messages';
import {AdsAchievementsFeedbacksResponseSchema, feedbackPath} from './server';
import type {State} from './state';
import {makeInitialState, PLACEMENT_USER_STATE_MAP_KEY, PlacementsSchema, updateStateValues} from './state';
import {t} from './texts';

const KEPT_MS = 5 * 60_000;
/** A browser has six connections to the service and phones have five: the customer's own requests need them. */
const AT_ONCE = 2;
const TIMEOUT_MS = 5000;

/** Ready at once: what the device has stored only helps. */
export const init = (): Update<State> =>
  pair(
    updateStateValues(makeInitialState(), {isReady: true}),
    makeGetItemEffect({
      key: PLACEMENT_USER_STATE_MAP_KEY,
      resultMsgType: msgs.placementsFromStorageReceived.type,
    }),
  );

const remember = (state: State, placementId: string, hasAds: boolean): Update<State> => {
  if (state.placements[placementId]?.hasAds === hasAds) return next(state);
  const placements = {...state.placements, [placementId]: {hasAds}};
  return pair(
    updateStateValues(state, {placements}),
    makeSetItemEffect({
      key: PLACEMENT_USER_STATE_MAP_KEY,
      item: stringifyJSON(placements),
      canWait: true,
    }),
  );
};

const send = ({params, schema, invoker, useCache = false}: AdsRequest, env: Env): Effects =>
  publicHttpApi.get({
    path: Paths.AdsVendo({
      ...params,
      shippingMethodKind: params.shippingMethodKind ?? getShippingMethodKind(env),
      ifa: getAdIdFromEnv(env),
    }),
    schema,
    // Each placement has one question at a time: an answer for the former terms must not come last.
    requestId: invoker.moduleId,
    replaces: true,
    timeout: TIMEOUT_MS,
    queryOptions: useCache ? {useCache, ttl: KEPT_MS} : {},
    extra: {invoker, placementId: params.placementId},
    invoker: {moduleId: adsRoot.id, resultMsg: msgs.adsResponseReceived.type},
  });

/** The first ones of the queue are on their way. Whoever has moved up among them goes now. */
const queue = (state: State, requests: State['requests'], env: Env): Update<State> => {
  const sent = state.requests.slice(0, AT_ONCE);
  const due = requests.slice(0, AT_ONCE).filter(request => !sent.includes(request));
  return pair(
    updateStateValues(state, {requests}),
    due.map(request => send(request, env)),
  );
};

const without = ({requests}: State, instanceId: string) =>
  requests.filter(({invoker}) => invoker.moduleId !== instanceId);

export const update = makeUpdate<State, Msg>({
  fetchAds: (state, request, env) => {
    const {requests} = state;
    const isOlder = ({invoker}: AdsRequest) => invoker.moduleId === request.invoker.moduleId;
    const asked = requests.some(isOlder)
      ? requests.map(other => (isOlder(other) ? request : other))
      : [...requests, request];
    return queue(state, asked, env);
  },
  placeEnded: (state, instanceId, env) => {
    const [left, sending] = queue(state, without(state, instanceId), env);
    return pair(left, [publicHttpApi.abort(instanceId), sending]);
  },

  adsResponseReceived: (state, answer, env) => {
    const {invoker, placementId} = extraOf(answer);
    const ads = readAnswer(answer);
    const [left, sending] = queue(state, without(state, invoker.moduleId), env);
    const [remembered, storing] = ads.ok
      ? remember(left, placementId, ads.success.content.data.length > 0)
      : next(left);
    return pair(remembered, [makeAnswerEffect(answer as never, invoker), storing, sending]);
  },

  placementsFromStorageReceived: (state, {item}) => {
    const stored = z.readJSON(PlacementsSchema, item);
    return next(stored ? updateStateValues(state, {placements: {...stored, ...state.placements}}) : state);
  },

  authStateChanged: state => next(updateStateValues(state, {placements: {}})),

  fetchFeedback: (state, {id, assetId}) =>
    pair(
      state,
      publicHttpApi.get({
        path: feedbackPath(id, assetId),
        schema: {key: 'AdsFeedback', shape: AdsAchievementsFeedbacksResponseSchema},
        invoker: {moduleId: adsRoot.id, resultMsg: msgs.adsAchievementsFeedbacksDataReceived.type},
      }),
    ),
  adsAchievementsFeedbacksDataReceived: (state, response) => {
    const answer = readAnswer(response);
    if (answer.ok) return pair(state, publicRootApi.openDeepLink({url: answer.success.data.deeplink}));
    // The customer has pressed something, and waits.
    const text = (!response.ok && getErrorHumanMessage(response.error.body)) || t('failed');
    return pair(state, publicSnackbarApi.showSnackbar({text}));
  },
});
