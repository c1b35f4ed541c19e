import type {Effects, Env, Update} from '@lmco/core-runtime';
import {makeAnswerEffect, makeUpdate, next, none, pair, stringifyJSON} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {makeGetItemEffect, makeSetItemEffect} from '@lmco/core-storage';
import {cachePreloaderPublicApi} from '@lmco/smodule-cache-preloader';
import {FeatureFlags, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import {
  EUserDataHeaderKeys,
  extraOf,
  getErrorHumanMessage,
  Paths,
  publicHttpApi,
  readAnswer,
} from '@lmco/smodule-http';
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

const CACHE_MS = 5 * 60_000;

/** Ready at once, because the stored data is only an optimisation. */
export const init = (): Update<State> =>
  pair(
    updateStateValues(makeInitialState(), {isReady: true}),
    makeGetItemEffect({
      key: PLACEMENT_USER_STATE_MAP_KEY,
      resultMsgType: msgs.placementsFromStorageReceived.type,
    }),
  );

const storeHasAds = (state: State, placementId: string, hasAds: boolean): Update<State> => {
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

/**
 * Returns the header that says whether ads are wanted. Requests that are sent before the feature flags load
 * don't have it.
 */
const getAdsHeader = () => {
  const {enabled} = publicFeatureFlagsApi.getFeatureState(FeatureFlags.SHOW_ADS_IN_REQUESTS).first;
  return {[EUserDataHeaderKeys.SHOW_ADS]: String(enabled)};
};

const send = ({params, schema, invoker, useCache = false}: AdsRequest, env: Env): Effects => {
  const path = Paths.AdsVendo({
    ...params,
    shippingMethodKind: params.shippingMethodKind ?? getShippingMethodKind(env),
    ifa: getAdIdFromEnv(env),
  });
  return [
    // The banner at the top of the main page uses the cache. The next start of the app preloads it with these
    // parameters.
    useCache
      ? cachePreloaderPublicApi.updateHeroBannerRequestParams({path, headers: getAdsHeader()})
      : none(),
    publicHttpApi.get({
      path,
      schema,
      // One request at a time for each placement, so that a response for old parameters can't arrive last.
      requestId: invoker.moduleId,
      replacesPrevious: true,
      isLowPriority: true,
      queryOptions: useCache ? {useCache, ttl: CACHE_MS} : {},
      extra: {invoker, placementId: params.placementId},
      invoker: {moduleId: adsRoot.id, resultMsg: msgs.adsResponseReceived.type},
    }),
  ];
};

export const update = makeUpdate<State, Msg>({
  fetchAds: (state, request, env) => pair(state, send(request, env)),

  adsResponseReceived: (state, answer) => {
    const {invoker, placementId} = extraOf(answer);
    const ads = readAnswer(answer);
    const [newState, storeEffects] = ads.ok
      ? storeHasAds(state, placementId, ads.success.content.data.length > 0)
      : next(state);
    return pair(newState, [makeAnswerEffect(answer as never, invoker), storeEffects]);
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
    // The customer has pressed something and is waiting, so an error must be shown.
    const text = (!response.ok && getErrorHumanMessage(response.error.body)) || t('failed');
    return pair(state, publicSnackbarApi.showSnackbar({text}));
  },
});
