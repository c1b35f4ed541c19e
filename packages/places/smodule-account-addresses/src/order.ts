import {CartService, type ShipLoss} from '@lmco/cart-service';
import type {Env} from '@lmco/core-runtime';
import type {CheckoutShipment, StoreAtAddress} from '@lmco/smodule-address-losses';
import {getCurrentOrderFromEnv} from '@lmco/smodule-current-order';
import type {OrderSummary} from './state';

type Shipment = CheckoutShipment & {
  readonly checkout?: boolean;
  readonly vertical?: string;
  readonly retailer: {readonly slug: string; readonly name: string};
};

type Order = {readonly number: string; readonly shipments: readonly Shipment[]};

export const getAccountAddressCurrentOrder = ({number, shipments}: Order): OrderSummary => {
  const currentShipment = shipments.find(({checkout}) => checkout);
  const {retailer, vertical} = currentShipment ?? {};
  return {
    number,
    retailer: {id: retailer?.id, slug: retailer?.slug ?? '', name: retailer?.name ?? '', vertical},
    currentShipment,
  };
};

export const readCurrentOrder = (env: Pick<Env, 'state'>): OrderSummary | undefined => {
  const order = getCurrentOrderFromEnv(env);
  return order && getAccountAddressCurrentOrder(order);
};

const toUniqueIds = (ids: readonly (string | number)[]): readonly string[] => [...new Set(ids.map(String))];

export const getCurrentOrderRetailersIdList = (
  order: {readonly shipments: readonly {readonly retailer: {readonly id: string | number}}[]} | undefined,
): readonly string[] => toUniqueIds(order?.shipments.map(({retailer}) => retailer.id) ?? []);

export const getAvailableRetailersIdList = (stores: readonly StoreAtAddress[]): readonly string[] =>
  toUniqueIds(stores.map(({retailer}) => retailer.id));

export const countLossesProducts = (losses: readonly ShipLoss[]): number =>
  losses.reduce((sum, {offers}) => sum + offers.length, 0);

/**
 * Returns the retailers whose goods may be lost: those of the cart or, without the cart service, of the
 * order.
 */
export const readRetailersOfGoods = (order: Order | undefined): readonly string[] =>
  CartService.isEnabled
    ? toUniqueIds(CartService.getCart()?.retailers.map(({id}) => id) ?? [])
    : getCurrentOrderRetailersIdList(order);
