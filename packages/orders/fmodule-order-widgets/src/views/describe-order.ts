import type {OrderWidget} from '@lmco/smodule-order-widgets';

/** Returns the state of an order, its retailer, and its time. */
export const describeOrder = ({retailer, stateName, deliveryInfo}: OrderWidget) => ({
  title: deliveryInfo?.titleText || stateName || '',
  time: [retailer.name, deliveryInfo?.timeText].filter(Boolean).join(', '),
  logo: retailer.appearance?.miniLogoImage ?? retailer.appearance?.logoImage,
});
