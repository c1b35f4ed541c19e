import type {ServiceContext} from '../context';

export interface Arrival {
  kind: 'store' | 'parking';
  car?: {model: string; number: string; place?: string | undefined} | undefined;
  at: number;
}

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
