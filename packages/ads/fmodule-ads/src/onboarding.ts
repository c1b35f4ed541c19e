import type {Effects, Env, Update} from '@lmco/core-runtime';
import {asModuleId, makeDelayedDispatchEffect, next, none, pair} from '@lmco/core-runtime';
import {
  ADS_ONBOARDING_ANALYTICS_SOURCE,
  makeOpenTargetEffects,
  makeVendoTrackEffect,
  trackOnboardingBannerEffect,
} from '@lmco/fmodule-ads-banners';
import {makeCloseModalEffects} from './close-slides';
import type {AdsFlags} from './flags';
import {ADS_STORIES_MODAL} from './ids';
import type {OnboardingItem} from './items';
import {msgs} from './messages';
import type {State} from './state';
import {findItem, hasContent} from './state';

// Full-screen slides at the start of the app. They are ads, but have their own analytics events.

type AdsEnv = Env<AdsFlags>;
type WithId = {readonly id: string};

const ONE_SECOND_MS = 1000;

const toAnalyticsData = (item: OnboardingItem, index: number) => ({
  index,
  story: {
    id: item.id,
    titleText: item.title,
    bodyText: item.description,
    onboardingButtonText: item.buttonText,
  },
});

const findSlide = (state: State, id?: string): readonly [OnboardingItem, number] | undefined => {
  if (!hasContent(state) || state.data.content.contentType !== 'onboarding') return undefined;
  const index = id === undefined ? state.data.currentItemIndex : findItem(state, id)[1];
  const item = state.data.content.items[index];
  return item && [item, index];
};

const view = (state: State, {id}: WithId, env: AdsEnv): Update<State> => {
  const found = findSlide(state, id);
  if (!found || !hasContent(state)) return next(state);
  const [item, currentItemIndex] = found;
  const {viewedCreativesMap} = state.data;
  const shown = {...state, data: {...state.data, currentItemIndex}};
  const trackAfterOneSecond = makeDelayedDispatchEffect(
    msgs.onboardingBanner1SecViewed({id}),
    asModuleId(env.id),
    {
      timeMs: ONE_SECOND_MS,
      id: `${env.id}/slide`,
    },
  );
  if (viewedCreativesMap[id]) return pair(shown, trackAfterOneSecond);
  return pair(
    {...shown, data: {...shown.data, viewedCreativesMap: {...viewedCreativesMap, [id]: true as const}}},
    [
      trackAfterOneSecond,
      trackOnboardingBannerEffect('Viewed', toAnalyticsData(item, currentItemIndex)),
      makeVendoTrackEffect(item.trackImpPaths, env),
    ],
  );
};

const pressSlide = (state: State, {id}: WithId, env: AdsEnv): Update<State> => {
  const found = findSlide(state, id);
  if (!found) return next(state);
  const [item, index] = found;
  const effects: Effects = [
    trackOnboardingBannerEffect('Clicked', toAnalyticsData(item, index)),
    makeVendoTrackEffect(item.trackClickPaths, env),
    // The target opens in place of the slides.
    makeCloseModalEffects(env, ADS_STORIES_MODAL),
    makeOpenTargetEffects({
      creative: item,
      env,
      couponCopiedSource: ADS_ONBOARDING_ANALYTICS_SOURCE,
      extra: {
        source: ADS_ONBOARDING_ANALYTICS_SOURCE,
        sourceIdentifier: {assetId: item.id, impressionId: item.impId},
        position: index + 1,
      },
    }),
  ];
  return pair(state, effects);
};

export const onboarding = {
  onboardingBannerViewed: view,
  onboardingBanner1SecViewed: (state: State, {id}: WithId): Update<State> => {
    const found = findSlide(state);
    return pair(
      state,
      found?.[0].id === id ? trackOnboardingBannerEffect('Viewed 1 Sec', toAnalyticsData(...found)) : none(),
    );
  },
  onboardingBannerClicked: pressSlide,
  closeOnboarding: (state: State, _: unknown, env: AdsEnv): Update<State> => {
    const found = findSlide(state);
    return pair(state, [
      found ? trackOnboardingBannerEffect('Closed', toAnalyticsData(...found)) : none(),
      makeCloseModalEffects(env, ADS_STORIES_MODAL),
    ]);
  },
};
