import type {Effects} from '@lmco/core-runtime';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';

export const ADS_ONBOARDING_ANALYTICS_SOURCE = 'ads_banner_onboarding';

/** A full-screen slide at the start of the app, and its position. */
export type SlideEvent = {
  readonly index: number;
  readonly story: {
    readonly id: string;
    readonly titleText: string;
    readonly bodyText: string;
    readonly onboardingButtonText: string;
  };
};

export const makeStoriesAnalyticsParams = ({index, story}: SlideEvent) => ({
  bannerId: Number(story.id) || 0,
  title: story.titleText,
  description: story.bodyText,
  button: story.onboardingButtonText,
  position: index + 1,
});

type SlideEventName = 'Viewed' | 'Viewed 1 Sec' | 'Clicked' | 'Closed';

export const trackOnboardingBannerEffect = (moment: SlideEventName, slide: SlideEvent): Effects =>
  publicAnalyticsApi.trackEvent({
    eventName: `Onboarding Banner ${moment}`,
    eventData: makeStoriesAnalyticsParams(slide),
  });
