import {publicAnalyticsApi} from '@lmco/smodule-analytics';

type Entry = {readonly source: string; readonly storeId: number; readonly retailerId: number};

export const makeTrackRetailerEntryClickedEffect = ({source, storeId, retailerId}: Entry) =>
  publicAnalyticsApi.trackEvent({
    eventName: 'Retailer Entry Clicked',
    eventData: {source, storeId, retailerId},
  });
