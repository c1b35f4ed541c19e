import type {TermsEntry} from '@lmco/smodule-delivery-terms';
import {expect, it} from 'vitest';
import {findRefusal} from './refusal';

const makeEntry = ({store, ...conditions}: Readonly<Record<string, unknown>>): TermsEntry =>
  ({
    store: {vertical: 'restaurant', ...(store as object)},
    conditions: {nextDelivery: {}, minCartAmount: 500, overweight: {isOverload: false}, ...conditions},
  }) as never;

it.each([
  ['enough is in the cart', {}, 500, undefined],
  ['kopecks are missing', {}, 499.5, 'Ещё 1 ₽ до минимального заказа'],
  ['a lot is missing', {minCartAmount: 2000}, 500, 'Ещё 1 500 ₽ до минимального заказа'],
  ['it is closed', {nextDelivery: undefined}, 100, 'Сейчас магазин не принимает заказы'],
  [
    'it opens later',
    {nextDelivery: undefined, store: {schedule: {openingAt: '2027-03-03T10:00:00+03:00'}}},
    100,
    'Сейчас закрыто, откроется 3 марта в 10:00',
  ],
  [
    'the kitchen is full',
    {nextDelivery: undefined, store: {isDisabledBySurge: true}},
    100,
    'У ресторана слишком много заказов, новые пока не принимает',
  ],
  [
    'it is too heavy',
    {overweight: {isOverload: true, limit: {valueText: '30 кг'}}, nextDelivery: undefined},
    9000,
    'Заказ тяжелее 30 кг',
  ],
] as const)('tells why the order is refused when %s', (_, conditions, cartAmount, text) => {
  const refusal = findRefusal({entry: makeEntry(conditions), cartAmount});
  expect(refusal?.text.replace(/\s/g, ' ')).toBe(text);
});

it('refuses nothing as long as nobody knows the terms', () => {
  expect(findRefusal({entry: undefined, cartAmount: 0})).toBeUndefined();
});
