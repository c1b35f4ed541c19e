import {expect, it} from 'vitest';
import {type CheckoutShipment, detectLossesType, ELossesType} from './losses';

const item = (productId: number, total: number, active = true) => ({
  productId,
  quantity: 2,
  total,
  product: {active},
});
const lost = (id: number) => ({id: String(id), reasonLoss: 'not_found'});
const repriced = (id: number, price?: number) => ({id, reasonLoss: 'different_price', price});
const shipment = (...lineItems: CheckoutShipment['lineItems']) => ({retailer: {id: 8}, lineItems});
const stores = [{retailer: {id: '8'}, minimumOrderAmount: 1000}];

it.each([
  [
    'reports no losses if no product differs, whatever the total',
    shipment(item(1, 10)),
    [],
    ELossesType.NO_LOSSES,
  ],
  [
    'reports no losses if the total with new prices is high enough',
    shipment(item(1, 10)),
    [repriced(1, 500)],
    ELossesType.NO_LOSSES,
  ],
  [
    'reports a total below the minimum after a price change',
    shipment(item(1, 5000)),
    [repriced(1, 499.9)],
    ELossesType.NO_LOSSES_LOW_SUM,
  ],
  ['reports partial losses', shipment(item(1, 1000), item(2, 1)), [lost(2)], ELossesType.PARTIAL],
  [
    'reports partial losses with a total below the minimum',
    shipment(item(1, 999), item(2, 1)),
    [lost(2)],
    ELossesType.PARTIAL_LOW_SUM,
  ],
  [
    'reports that all products are lost',
    shipment(item(1, 1000), item(2, 1, false)),
    [lost(1), lost(2)],
    ELossesType.ALL,
  ],
  [
    'counts products that were already sold out as kept',
    shipment(item(1, 1000, false)),
    [lost(2)],
    ELossesType.NO_LOSSES,
  ],
  [
    'returns nothing if the retailer has no store there',
    {...shipment(item(1, 1000)), retailer: {id: 9}},
    [],
    undefined,
  ],
  ['returns nothing without an order', undefined, [], undefined],
])('%s', (_, order, differences, expected) => {
  expect(detectLossesType(order, stores, differences)).toBe(expected);
});
