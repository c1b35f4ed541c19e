import type {ServiceContext} from '../context';
import {findRetailer} from './retailers';
import type {Store} from './shop-model';

export interface Arrival {
  kind: 'store' | 'parking';
  car?: {model: string; number: string; place?: string | undefined} | undefined;
  at: number;
}

/** Whether customers can report their arrival. At pickup points they queue instead. */
export const acceptsArrivalReports = ({isPickupPoint}: Store): boolean => !isPickupPoint;

/** Whether the store brings orders to the customer's car. */
export const handsOutAtCar = (store: Store): boolean =>
  acceptsArrivalReports(store) && findRetailer(store.retailerId)?.handsOutAtCar === true;

/** Customers who have reported that they are at the store to pick up an order. */
export const createArrivals = ({now}: ServiceContext) => {
  const arrivals = new Map<string, Arrival>();
  const keyOf = (customerId: string, shipmentNumber: string) => `${customerId} ${shipmentNumber}`;
  return {
    reportArrival: (customerId: string, shipmentNumber: string, arrival: Omit<Arrival, 'at'>) =>
      void arrivals.set(keyOf(customerId, shipmentNumber), {...arrival, at: now()}),
    of: (customerId: string, shipmentNumber: string) => arrivals.get(keyOf(customerId, shipmentNumber)),
  };
};
