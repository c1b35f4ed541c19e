import type {Effects} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';
import {publicAnalyticsApi} from './api';
import {ETimeCheckSource} from './sources/first-screen';

/** The event is sent once per start of the app, even if the main screen loads again later. */
export let hasTrackedTimeCheckOnce = false;

/** Reports how long the customer waited for the main screen. */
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
