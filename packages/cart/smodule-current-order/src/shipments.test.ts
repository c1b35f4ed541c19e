import {expect, it} from 'vitest';
import {calculateAdultTotal, checkIsAdult} from './shipments';
import type {CurrentOrder} from './state';

const goods = {milk: {}, wine: {isAlcohol: true}, pills: {isPrescriptionDrug: true}};
type Goods = keyof typeof goods;

const orderOf = (...shipments: readonly (readonly [total: number, ...Goods[]])[]) => ({
  data: {
    order: {
      shipments: shipments.map(([total, ...names]) => ({
        checkout: true,
        total,
        lineItems: names.map(name => ({product: goods[name]})),
      })),
    } as unknown as CurrentOrder,
  },
});

it.each([
  [
    'alcohol and drugs in separate shipments',
    orderOf([10, 'milk'], [20, 'wine', 'milk'], [40, 'pills']),
    [20, 40, 10],
    true,
  ],
  ['alcohol and drugs in one shipment', orderOf([10, 'wine', 'pills']), [0, 0, 0], true],
  ['only drugs', orderOf([10, 'pills']), [0, 10, 0], false],
  ['no order', {data: {order: null}}, [0, 0, 0], false],
] as const)(
  'adds up an order by the kind of products in its shipments: %s',
  (_, state, [alcohol, prescriptionPrice, totalPrice], isAdult) => {
    expect(calculateAdultTotal(state)).toEqual({alcohol, prescriptionPrice, totalPrice});
    expect(checkIsAdult(state)).toBe(isAdult);
  },
);
