import type {Effects} from '@lmco/core-runtime';
import {EShippingMethodKind} from '@lmco/core-utils';
import type {ScreenTable} from '@lmco/smodule-navigation';
import {createShipmentNavigationRoute, makeNavigateEffect} from '@lmco/smodule-navigation';
import type {PressedWidget} from './messages';

type Flags = ScreenTable['OrderScreen']['flags'];

/** Opens the page of a shipment, or comes back to it: each has one page. */
export const openPlacedShipment = (flags: Flags): Effects =>
  makeNavigateEffect(createShipmentNavigationRoute({name: 'OrderScreen', flags}));

/** What the card shows stands on the page at once. */
export const openWidget = ({widget, source, cancelButtonClickedSource}: PressedWidget): Effects => {
  const {number, orderNumber, shipmentStatus, stateName, stateDescription, deliveryKind, retailer} = widget;
  return openPlacedShipment({
    orderId: orderNumber,
    shipmentNumber: number,
    closeable: true,
    isPickup: deliveryKind === 'pickup',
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
      retailer: {...retailer, slug: retailer.slug ?? ''},
    },
  });
};
