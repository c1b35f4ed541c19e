import type {Effects} from '@lmco/core-runtime';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';

type RatedShipmentData = {
  readonly shipmentNumber: string;
  readonly orderNumber: string;
  readonly source: string;
};

export const trackShown = (rated: RatedShipmentData): Effects =>
  publicAnalyticsApi.trackEvent({eventName: 'Review Screen Shown', eventData: rated});

/** Tracks the star that the customer pressed before the rating opened. `rate` is counted from 0. */
export const trackStarPressed = (rate: number, rated: RatedShipmentData): Effects =>
  publicAnalyticsApi.trackEvent({
    eventName: 'Order Review Made',
    eventData: {kind: 'both', rate: String(rate + 1), ...rated},
  });

/** Tracks that the customer has left without sending the rating. */
export const trackClosed = ({shipmentNumber, orderNumber, source}: RatedShipmentData): Effects =>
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
