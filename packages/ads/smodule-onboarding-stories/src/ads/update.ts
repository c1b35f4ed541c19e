import type {Env, Update} from '@lmco/core-runtime';
import {makeUpdate, next, pair} from '@lmco/core-runtime';
import {makeGetItemEffect} from '@lmco/core-storage';
import {ADS_STORIES_MODAL, getOnboardingSlides, publicAdsModuleApi} from '@lmco/fmodule-ads';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import {effects} from '../effects';
import {adsOnboardingStories} from '../ids';
import {cancelPopUp, canShowSlides, requestPopUp} from '../pop-up';
import {getShownSlideIds, parseShownSlides, SHOWN_KEY, storeShownSlides} from '../shown';
import type {AdsMsg, AdsState} from './state';
import {msgs} from './state';

const {id} = adsOnboardingStories;

export const init = (env: Env): Update<AdsState> => {
  const data = {shown: {}, appOpenedAt: env.currentTime};
  return canShowSlides(env)
    ? pair(
        {type: 'LOADING', data},
        makeGetItemEffect({key: SHOWN_KEY, resultMsgType: msgs.shownSlidesRead.type}),
      )
    : next({type: 'EMPTY', data});
};

export const update = makeUpdate<AdsState, AdsMsg>({
  shownSlidesRead: (state, {item}, env) => {
    const shown = parseShownSlides(item);
    const flags = {
      placement: 'ONBOARDING_STORIES' as const,
      shownCreatives: getShownSlideIds(shown, env),
      invoker: {moduleId: id, resultMsg: msgs.adsModuleUpdated.type},
    };
    return pair(
      {...state, data: {...state.data, shown}} as AdsState,
      publicAdsModuleApi.spawnModule(flags, msgs.adsModuleSpawned.type, undefined),
    );
  },
  adsModuleSpawned: (state, answer) =>
    next(
      answer.ok
        ? state
        : {type: 'EMPTY', data: {shown: state.data.shown, appOpenedAt: state.data.appOpenedAt}},
    ),

  adsModuleUpdated: (state, {isLoaded, instanceID}, env) => {
    if (state.type !== 'LOADING') return next(state);
    if (!isLoaded) return next({type: 'EMPTY', data: state.data});
    const urls = getOnboardingSlides(env, instanceID).map(({image}) => image.uri);
    return pair(
      {
        type: 'READY',
        data: {...state.data, instanceID, isViewed: false},
      },
      effects.PRELOAD_SLIDES({urls, resultMsg: msgs.slidesPreloaded.type}),
    );
  },

  slidesPreloaded: (state, _, env) =>
    pair(
      state,
      requestPopUp(env, {
        appOpenedAt: state.data.appOpenedAt,
        screen: ADS_STORIES_MODAL,
        invoker: {moduleId: id, resultMsg: msgs.popUpAllowed.type},
        timeoutMsg: msgs.popUpTimedOut(),
      }),
    ),

  popUpAllowed: state => pair(state, makeNavigateEffect({name: ADS_STORIES_MODAL, params: {}})),
  popUpTimedOut: state => pair(state, cancelPopUp()),

  screenViewed: (state, _, env) => {
    if (state.type !== 'READY' || state.data.isViewed) return next(state);
    const {instanceID} = state.data;
    const ids = getOnboardingSlides(env, instanceID).map(slide => slide.id);
    const [shown, remembering] = storeShownSlides(state.data.shown, ids, env);
    return pair({...state, data: {...state.data, shown, isViewed: true}}, [
      remembering,
      publicAdsModuleApi.dispatchAdsPlacementViewedEffect(instanceID),
    ]);
  },
});
