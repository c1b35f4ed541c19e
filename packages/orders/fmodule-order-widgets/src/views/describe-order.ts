import type {OrderWidget} from '@lmco/smodule-order-widgets';
import {getStateName} from '@lmco/utils-orders';

/** Returns the state of an order, its retailer, and its time. */
export const describeOrder = ({retailer, shipmentStatus, stateName, deliveryInfo}: OrderWidget) => ({
  title: deliveryInfo?.titleText || stateName || getStateName(shipmentStatus, retailer.vertical),
  time: [retailer.name, deliveryInfo?.timeText].filter(Boolean).join(', '),
  logo: retailer.appearance?.miniLogoImage ?? retailer.appearance?.logoImage,
});
