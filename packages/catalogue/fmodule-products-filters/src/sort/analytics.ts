import type {Effects} from '@lmco/core-runtime';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';

type Data = Readonly<Record<string, unknown>>;

export const analytic = {
  productSortInitiated: (parameters: Data): Effects =>
    publicAnalyticsApi.trackEvent({eventName: 'Product Sort Initiated', eventData: {...parameters}}),
  productSorted: (parameters: Data, sortingType: string, storeId: number | undefined): Effects =>
    publicAnalyticsApi.trackEvent({
      eventName: 'Product Sorted',
      eventData: {...parameters, storeId, sortingType},
    }),
};
