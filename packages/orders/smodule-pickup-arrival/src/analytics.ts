import {publicAnalyticsApi} from '@lmco/smodule-analytics';

type EventData = Readonly<Record<string, unknown>>;

const event = (eventName: string) => (eventData: EventData) =>
  publicAnalyticsApi.trackEvent({eventName, eventData});

export const hereIComeButtonClicked = event('Come Button Clicked');
export const hereIComeSelectMethodPickupModalViewedButtonClicked = event('Select Method Pickup Modal Viewed');
export const hereIComeInfoCarModalViewed = event('Info Car Modal Viewed');
