import type {OrderWidget} from '@lmco/smodule-order-widgets';

/** What happens with an order, who brings it and when. */
export const describeOrder = ({retailer, stateName, deliveryInfo}: OrderWidget) => ({
  title: deliveryInfo?.titleText || stateName || '',
  time: [retailer.name, deliveryInfo?.timeText].filter(Boolean).join(', '),
  logo: retailer.appearance?.miniLogoImage ?? retailer.appearance?.logoImage,
});
