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

/** The store and the delivery method that identify an entry in the storage of delivery conditions. */
export type Flags = {readonly storeId: number; readonly shippingMethod?: ShippingMethod | undefined};

/** The delivery price of a store after the customer's bonuses are subtracted. */
export const deliveryForBonuses = multiModule<Msg, State, Flags>('dcs/delivery-for-olva-vekto');
