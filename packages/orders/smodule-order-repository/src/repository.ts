import {atom} from '@lmco/core-models';
import {BehaviorSubject} from '@lmco/core-utils';
import type {CurrentOrder, CurrentOrderDTO} from '@lmco/smodule-current-order';
import {convertToOrder} from '@lmco/smodule-current-order';

type Shipment = CurrentOrder['shipments'][number];
/**
 * A shipment of a placed order. Its retailer also has a `serverId`, because lists of stores use that field.
 */
export type RepositoryShipment = Omit<Shipment, 'retailer'> & {
  readonly retailer: Shipment['retailer'] & {readonly serverId: number};
  readonly shippingMethodKind: CurrentOrder['shippingMethodKind'];
};

const listShipments = ({shipments, shippingMethodKind}: CurrentOrder): readonly RepositoryShipment[] =>
  shipments.map(shipment => ({
    ...shipment,
    retailer: {...shipment.retailer, serverId: shipment.retailer.id},
    shippingMethodKind,
  }));

/** The orders that were loaded, and the shipments of the last one. */
export const createOrderRepository = () => {
  const ordersStore = atom<readonly CurrentOrder[]>([]);
  const shipments = new BehaviorSubject<readonly RepositoryShipment[]>([]);
  return {
    ordersStore,
    updateOrder: async (dto: CurrentOrderDTO): Promise<void> => {
      const order = convertToOrder(dto);
      const others = ordersStore.deref().filter(({number}) => number !== order.number);
      ordersStore.reset([order, ...others]);
    },
    setShipmentAdditionalFields: ({number}: Pick<CurrentOrderDTO, 'number'>): void => {
      const order = ordersStore.deref().find(known => known.number === number);
      shipments.next(order ? listShipments(order) : []);
    },
    getShipments: () => shipments.asObservable(),
    /** Called when another customer uses the device. */
    clear: (): void => {
      ordersStore.reset([]);
      shipments.next([]);
    },
  };
};
export type OrderRepository = ReturnType<typeof createOrderRepository>;
