import {pick} from '@lmco/core-utils';
import type {TrackEvent} from './client';
import type {AnalyticsContext} from './context';

type Data = Readonly<Record<string, unknown>>;

export type OrderProductsViewed = {
  readonly source: string;
  readonly status: string;
  readonly retailerId: number;
  readonly shipmentId: string;
  readonly typeDelivery: string;
  readonly isPrereplacementAvailable?: boolean | undefined;
  readonly prereplacementRiskyItemsCnt?: number | undefined;
};

/** "analyticsService" of the dependency container: the events of those who don't spell their names. */
export const createAnalyticsService = ({
  trackEvent,
  getContext,
}: {
  readonly trackEvent: TrackEvent;
  readonly getContext: AnalyticsContext['getContext'];
}) => {
  const track = (eventName: string) => (data: Data) => trackEvent(eventName, data);
  /** What is bought depends on the subscription, and on whether it goes to an order that is placed already. */
  const trackWithContext = (eventName: string) => (data: Data) =>
    trackEvent(eventName, {...pick(getContext(), ['isPrimeUser', 'isMerge']), ...data});
  return {
    logout: (data: {readonly uuid: string}): void => trackEvent('Logout', data),
    orderProductsViewed: (data: OrderProductsViewed): void => trackEvent('Order Products Viewed', data),
    tabClicked: (data: {readonly isEmptyPageShown: boolean}): void =>
      trackEvent('Favorites Tab Clicked', data),
    modalSortStarted: track('Modal Sort Started'),
    productSorted: track('Product Sorted'),
    productAddRequestSent: trackWithContext('Product Add Request Sent'),
    productAdded: trackWithContext('Product Added'),
  };
};

export type AnalyticsService = ReturnType<typeof createAnalyticsService>;
