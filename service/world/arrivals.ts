import type {ServiceContext} from '../context';
import {findRetailer} from './retailers';
import type {Store} from './shop-model';

export interface Arrival {
  kind: 'store' | 'parking';
  car?: {model: string; number: string; place?: string | undefined} | undefined;
  at: number;
}

/** At a pickup point everybody waits in the same line. */
export const knowsArrivals = ({isPickupPoint}: Store): boolean => !isPickupPoint;

/** Somebody brings the bag to the car park. */
export const handsOutAtCar = (store: Store): boolean =>
  knowsArrivals(store) && findRetailer(store.retailerId)?.handsOutAtCar === true;

/** Who has told their shop that they are there to take an order. */
export const createArrivals = ({now}: ServiceContext) => {
  const arrivals = new Map<string, Arrival>();
  const keyOf = (customerId: string, shipmentNumber: string) => `${customerId} ${shipmentNumber}`;
  return {
    tell: (customerId: string, shipmentNumber: string, arrival: Omit<Arrival, 'at'>) =>
      void arrivals.set(keyOf(customerId, shipmentNumber), {...arrival, at: now()}),
    of: (customerId: string, shipmentNumber: string) => arrivals.get(keyOf(customerId, shipmentNumber)),
  };
};
