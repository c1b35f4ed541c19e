import type {Env, Update} from '@lmco/core-runtime';
import {makeAnswerEffect, makeUpdate, next, none, pair, parseJSON, stringifyJSON} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {makeGetItemEffect, makeSetItemEffect} from '@lmco/core-storage';
import {Paths, publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {publicRootApi} from '@lmco/smodule-root';
import {getAdIdFromEnv, getShippingMethodKind} from './device';
import {adsRoot} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import {AdsAchievementsFeedbacksResponseSchema, feedbackPath} from './server';
import type {State} from './state';
import {makeInitialState, PLACEMENT_USER_STATE_MAP_KEY, PlacementsSchema, updateStateValues} from './state';

const KEPT_MS = 5 * 60_000;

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

export const update = makeUpdate<State, Msg, Env>({
  fetchAds: (state, {params, schema, invoker, useCache = false}, env) =>
    pair(
      state,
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
        queryOptions: useCache ? {useCache, ttl: KEPT_MS} : {},
        extra: {invoker, placementId: params.placementId},
        invoker: {moduleId: adsRoot.id, resultMsg: msgs.adsResponseReceived.type},
      }),
    ),

  adsResponseReceived: (state, answer) => {
    const {invoker, placementId} = answer.ok ? answer.success.extra : answer.error.extra;
    const ads = readAnswer(answer);
    const [remembered, storing] = ads.ok
      ? remember(state, placementId, ads.success.content.data.length > 0)
      : next(state);
    return pair(remembered, [makeAnswerEffect(answer as never, invoker), storing]);
  },

  placementsFromStorageReceived: (state, {item}) => {
    const json = item === null ? undefined : parseJSON(item);
    const stored = json?.ok ? z.safeParse(PlacementsSchema, json.success) : undefined;
    return next(
      stored?.success ? updateStateValues(state, {placements: {...stored.data, ...state.placements}}) : state,
    );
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
    return pair(state, answer.ok ? publicRootApi.openDeepLink({url: answer.success.data.deeplink}) : none());
  },
});
