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

/** The `analyticsService` of the dependency container, for code that doesn't write event names itself. */
export const createAnalyticsService = ({
  trackEvent,
  getContext,
}: {
  readonly trackEvent: TrackEvent;
  readonly getContext: AnalyticsContext['getContext'];
}) => {
  const track = (eventName: string) => (data: Data) => trackEvent(eventName, data);
  /** Purchases depend on the subscription, and on whether the product is added to a placed order. */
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
