import type {DeliveryDetailsProps} from '@lmco/smodule-delivery-details/views';
import {DeliveryDetails as PlainDeliveryDetails} from '@lmco/smodule-delivery-details/views';
import {BonusPriceInDetails} from './bonus-price';

/** The delivery time and price of an order, including the price with the customer's bonuses. */
export const DeliveryDetails = (props: Omit<DeliveryDetailsProps, 'BonusPrice'>) => (
  <PlainDeliveryDetails {...props} BonusPrice={BonusPriceInDetails} />
);
