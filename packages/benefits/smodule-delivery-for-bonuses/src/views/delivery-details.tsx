import type {DeliveryDetailsProps} from '@lmco/smodule-delivery-details/views';
import {DeliveryDetails as PlainDeliveryDetails} from '@lmco/smodule-delivery-details/views';
import {BonusPriceInDetails} from './bonus-price';

/** When an order is there and what that costs, also with the customer's bonuses. */
export const DeliveryDetails = (props: Omit<DeliveryDetailsProps, 'BonusPrice'>) => (
  <PlainDeliveryDetails {...props} BonusPrice={BonusPriceInDetails} />
);
