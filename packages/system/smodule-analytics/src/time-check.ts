import type {Effects} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';
import {publicAnalyticsApi} from './api';
import {ETimeCheckSource} from './sources/first-screen';

/** The app starts once, whatever loads again later. */
export let hasTrackedTimeCheckOnce = false;

/** Tells how long the customer waited for the main page. */
export const trackTimeCheckFx = (
  env: {
    readonly canTrackTimeCheck: boolean;
    readonly currentTime: number;
    readonly performanceStartTime: number;
  },
  condition: boolean,
  stateType: string,
): Effects => {
  const hasEnded = stateType === 'FAILURE' || stateType === 'READY';
  if (hasTrackedTimeCheckOnce || !env.canTrackTimeCheck || !condition || !hasEnded) return none();
  hasTrackedTimeCheckOnce = true;
  return publicAnalyticsApi.trackEvent({
    eventName: 'Time Check',
    eventData: {
      source: ETimeCheckSource.MainPageLoad,
      time: env.currentTime - env.performanceStartTime,
    },
  });
};
