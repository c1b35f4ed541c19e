import type {Effects} from '@lmco/core-runtime';
import {EShipmentStatusSeenSource, publicAnalyticsApi} from '@lmco/smodule-analytics';
import type {OrderWidget} from './state';

/** Where the cards are. */
export type WidgetSource = 'main_page_widget' | 'main_retailer_widget' | 'profile_widget';

const SOURCES: Readonly<Record<string, EShipmentStatusSeenSource>> = {
  main_page_widget: EShipmentStatusSeenSource.Main,
  main_retailer_widget: EShipmentStatusSeenSource.Retailer,
  profile_widget: EShipmentStatusSeenSource.ProfileWidget,
};

export const mapWidgetSourceToShipmentStatusSeenSource = (source: string): EShipmentStatusSeenSource =>
  SOURCES[source] ?? EShipmentStatusSeenSource.Deeplink;

/** Returns "delivery" for both "on_demand" and "courier". Only pickup is a different type. */
export const mapDeliveryKindToShipmentType = (kind: string | null | undefined): 'pickup' | 'delivery' =>
  kind === 'pickup' ? 'pickup' : 'delivery';

export type WidgetsSeen = {
  readonly changed: readonly {readonly item: OrderWidget; readonly isViewable: boolean}[];
  readonly widgetSource: string;
};

/** Returns an event for each card that became visible. */
export const mapShipmentStatusSeenAnalyticsParams = ({
  payload: {changed, widgetSource},
}: {
  readonly payload: WidgetsSeen;
}) =>
  changed
    .filter(({isViewable}) => isViewable)
    .map(({item}) => {
      const description = item.stateDescription ?? '';
      const {startsAt, endsAt} = item.deliveryWindowInfo;
      return {
        isComeButton: Boolean(item.isHereIComeExists),
        shipmentNumber: item.number,
        shipmentStatus: item.shipmentStatus,
        shipmentType: mapDeliveryKindToShipmentType(item.deliveryKind),
        source: mapWidgetSourceToShipmentStatusSeenSource(widgetSource),
        orderState: item.order.state,
        orderProcessingFailedReason: item.order.state === 'failed' ? description : undefined,
        deliveryLabel: description,
        // An invalid date must not break the screen.
        closestDeliveryTime: Number.isNaN(startsAt.getTime()) ? '' : startsAt.toISOString(),
        isBeyondRightDeliveryBound: endsAt.getTime() < Date.now(),
        timeToDelivery: item.deliveryInfo?.timeText ?? '',
      };
    });

export const trackWidgetsSeen = (payload: WidgetsSeen): Effects =>
  mapShipmentStatusSeenAnalyticsParams({payload}).map(eventData =>
    publicAnalyticsApi.trackEvent({eventName: 'Shipment Status Seen', eventData}),
  );
