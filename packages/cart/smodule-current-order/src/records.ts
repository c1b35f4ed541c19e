import type {CurrentOrder, OrderLine, SelectedOptions} from './state';

/** The states of a store's part of the order. */
export const EShipmentState = {
  PENDING: 'pending',
  READY: 'ready',
  COLLECTING: 'collecting',
  CANCELED: 'canceled',
  READY_TO_SHIP: 'ready_to_ship',
  SHIPPING: 'shipping',
  SHIPPED: 'shipped',
} as const;

/** Whether the shipment has reached its final state. */
export const isShipmentFinished = (state: unknown): boolean =>
  state === EShipmentState.SHIPPED || state === EShipmentState.CANCELED;

/** Reasons why a store's part can't be ordered. */
export const EShipmentAlertTypes = {RESTAURANT_DISABLED_BY_SURGE: 'restaurant_disabled_by_surge'} as const;

/** Returns the state of a line before it is in the order. */
export const initialLineItemState = () => ({
  packs: 0,
  quantity: 0,
  discount: 0,
  total: 0,
  serverTotal: 0,
  serverPacks: 0,
  serverQuantity: 0,
  options: [] as SelectedOptions,
});

export const getProducts = ({shipments}: CurrentOrder): readonly OrderLine['product'][] =>
  shipments.flatMap(({lineItems}) => lineItems.map(({product}) => product));
