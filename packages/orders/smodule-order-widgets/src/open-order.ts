import type {Effects} from '@lmco/core-runtime';
import {EShippingMethodKind} from '@lmco/core-utils';
import {
  EOrderCancelButtonClickedSource,
  OrderRepeatSource,
  ProductActionSource,
} from '@lmco/smodule-analytics';
import {isShipmentFinished} from '@lmco/smodule-current-order';
import type {ScreenTable} from '@lmco/smodule-navigation';
import {createShipmentNavigationRoute, makeNavigateEffect} from '@lmco/smodule-navigation';
import type {PressedWidget} from './messages';

type Flags = ScreenTable['OrderScreen']['flags'];

/** Opens the screen of a shipment, or goes back to it, because each shipment has only one screen. */
export const openPlacedShipment = ({shipment, ...flags}: Flags): Effects => {
  // The order screen says in full how the order ended, not only "Доставлен" as in a list.
  const stateName = isShipmentFinished(shipment?.state) ? undefined : shipment?.stateName;
  const known = shipment && {...shipment, stateName};
  return makeNavigateEffect(
    createShipmentNavigationRoute({name: 'OrderScreen', flags: {...flags, shipment: known}}),
  );
};

/**
 * Returns the flags for an order that was opened by a link or a URL, because nothing else is known about it.
 */
export const getLinkedOrderFlags = (order: Pick<Flags, 'orderId' | 'shipmentNumber'>): Flags => ({
  ...order,
  analyticsParams: {source: ProductActionSource.historyOrders, sourceIdentifier: {empty: ''}},
  analyticsSource: 'deep_link',
  cancelButtonClickedSource: EOrderCancelButtonClickedSource.Deeplink,
  repeatOrderAnalyticsSource: OrderRepeatSource.DeepLink,
});

/** Opens the order screen, which shows the data of the card at once. */
export const openWidget = ({
  widget,
  source,
  cancelButtonClickedSource,
  productSource = ProductActionSource.historyOrders,
}: PressedWidget): Effects => {
  const {number, orderNumber, shipmentStatus, stateName, stateDescription, deliveryKind, retailer} = widget;
  const {deliveryInfo, review, isHereIComeExists} = widget;
  return openPlacedShipment({
    orderId: orderNumber,
    shipmentNumber: number,
    closeable: true,
    isPickup: deliveryKind === 'pickup',
    analyticsParams: {source: productSource, sourceIdentifier: {empty: ''}},
    analyticsSource: source,
    cancelButtonClickedSource,
    repeatOrderAnalyticsSource: source,
    order: {
      number: orderNumber,
      shippingMethodKind:
        deliveryKind === 'pickup' ? EShippingMethodKind.PICKUP : EShippingMethodKind.COURIER,
    },
    shipment: {
      number,
      state: shipmentStatus,
      stateName,
      stateDescription,
      deliveryInfo,
      review,
      userArrivedAvailable: isHereIComeExists,
      vertical: retailer.vertical ?? undefined,
      retailer: {...retailer, slug: retailer.slug ?? ''},
    },
  });
};
