/*
 * Builds the analytics events of the promotion screen and sends them through the module's effects.
 * The handlers share one sender, which adds the source and the promotion flag, and the two store
 * events share one set of fields.
 */
import type {BaseModule} from '@lmco/core-runtime';
import type {RetailerRow} from '@lmco/fmodule-store-filtered-screen';
import {EProductSource, publicAnalyticsApi} from '@lmco/smodule-analytics';
import type {CategoryFilter} from './categories';
import type {StateType} from './state';

/** Sends analytics events for the customer's actions on the screen. Positions count from 1. */
export const makeAnalyticsHandlers = (module: Pick<BaseModule, 'processFx'>) => {
  // The event's own data is spread last, so a field with the same name would replace a common one.
  const send = (eventName: string, eventData: Readonly<Record<string, unknown>>) =>
    module.processFx([
      publicAnalyticsApi.trackEvent({
        eventName,
        eventData: {source: EProductSource.SearchMultiretail, isMultiretailPromoCategory: true, ...eventData},
      }),
    ]);
  // The query comes from the state and not from the search field, so text that is still being
  // typed isn't reported.
  const getEventData = (
    {data}: StateType,
    {id, retailerId, vertical, orderValue}: RetailerRow,
    retailerPosition: number,
    searchMultiretailJob: string | undefined,
    searchMultiretailSource: string | undefined,
  ) => ({
    query: data.currentQuery,
    storeId: id,
    retailerId,
    vertical,
    minAov: orderValue,
    retailerPosition,
    searchMultiretailJob,
    searchMultiretailSource,
  });
  return {
    // The arguments are typed by `getEventData`, so a parameter added there is required from
    // callers of both store events.
    retailerCardViewed: (...seen: Parameters<typeof getEventData>) =>
      send('Retailer Card Viewed', getEventData(...seen)),
    retailerCardClicked: (...pressed: Parameters<typeof getEventData>) =>
      send('Retailer Card Clicked', getEventData(...pressed)),
    categoryClicked: ({
      state,
      filter,
      position,
    }: {
      readonly state: StateType;
      readonly filter: CategoryFilter;
      readonly position: number;
    }) =>
      send('Category Clicked', {
        query: state.data.currentQuery,
        categoryId: filter.id,
        categoryName: filter.name,
        position,
      }),
  };
};
