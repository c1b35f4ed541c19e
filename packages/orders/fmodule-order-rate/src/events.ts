import type {Effects} from '@lmco/core-runtime';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';

type Rated = {readonly shipmentNumber: string; readonly orderNumber: string; readonly source: string};

export const trackShown = (rated: Rated): Effects =>
  publicAnalyticsApi.trackEvent({eventName: 'Review Screen Shown', eventData: rated});

/** The customer had pressed a star, from 0, before the rating opened. */
export const trackMade = (rate: number, rated: Rated): Effects =>
  publicAnalyticsApi.trackEvent({
    eventName: 'Order Review Made',
    eventData: {kind: 'both', rate: String(rate + 1), ...rated},
  });

/** The customer has left without sending. */
export const trackClosed = ({shipmentNumber, orderNumber, source}: Rated): Effects =>
  publicAnalyticsApi.trackEvent({
    eventName: 'Review Screen Closed',
    eventData: {
      tags: [],
      callMeFlag: false,
      isReviewDone: false,
      shipmentNumber,
      orderNumber,
      productsRate: 0,
      deliveryRate: 0,
      productsCommentLength: 0,
      deliveryCommentLength: 0,
      source,
    },
  });
