import type {MessageOf, Subscriber} from '@lmco/core-runtime';
import {m, multiModule} from '@lmco/core-runtime';
import type {ShippingMethod} from '@lmco/smodule-delivery-terms';
import type {DeliveryConditions, DeliveryCost, State} from './state';

export const msgs = m.messages({
  UPDATE_DELIVERY_CONDITIONS: m.payload<DeliveryConditions>(),
  UPDATE_DELIVERY_COST: m.payload<DeliveryCost>(),
  SUBSCRIBE_ON_AVAILABILITY_CHANGE: m.payload<Subscriber>(),
  UNSUBSCRIBE_ON_AVAILABILITY_CHANGE: m.payload<Pick<Subscriber, 'moduleId'>>(),
  OLVA_LOYALTY_CHANGED: m.payload<unknown>(),
});
export type Msg = MessageOf<typeof msgs>;

/** The store whose delivery is to be paid, as the storage of terms knows it. */
export type Flags = {readonly storeId: number; readonly shippingMethod?: ShippingMethod | undefined};

/** What the customer's bonuses leave of a store's delivery price. */
export const deliveryForBonuses = multiModule<Msg, State, Flags>('dcs/delivery-for-olva-vekto');
