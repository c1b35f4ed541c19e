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
  ['nothing differs, whatever the sum', shipment(item(1, 10)), [], ELossesType.NO_LOSSES],
  ['a new price keeps the sum', shipment(item(1, 10)), [repriced(1, 500)], ELossesType.NO_LOSSES],
  ['a new price is too low', shipment(item(1, 5000)), [repriced(1, 499.9)], ELossesType.NO_LOSSES_LOW_SUM],
  ['some is lost', shipment(item(1, 1000), item(2, 1)), [lost(2)], ELossesType.PARTIAL],
  ['too little is left', shipment(item(1, 999), item(2, 1)), [lost(2)], ELossesType.PARTIAL_LOW_SUM],
  ['all is lost', shipment(item(1, 1000), item(2, 1, false)), [lost(1), lost(2)], ELossesType.ALL],
  ['what was sold out before counts', shipment(item(1, 1000, false)), [lost(2)], ELossesType.NO_LOSSES],
  ['no shop of the retailer there', {...shipment(item(1, 1000)), retailer: {id: 9}}, [], undefined],
  ['no order', undefined, [], undefined],
])('%s', (_, order, differences, expected) => {
  expect(detectLossesType(order, stores, differences)).toBe(expected);
});
