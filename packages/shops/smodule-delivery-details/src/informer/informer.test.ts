import {expect, it} from 'vitest';
import type {TermsParts} from '../terms.fixture';
import {makeTerms} from '../terms.fixture';
import {publicTermsChangedApi} from './api';

const overload = {
  price: 0,
  isOverload: true,
  limit: {value: 30_000, valueText: '30 кг'},
  toRemove: {value: 1000, valueText: '1 кг'},
} as const;

const storeCourier: TermsParts = {store: {storeDeliveryType: 'dbs'}};
const tooHeavyOrder: TermsParts = {conditions: {overweight: overload}};

const getMessage = (before: TermsParts, after: TermsParts): string =>
  JSON.stringify(
    publicTermsChangedApi.showTermsChange({
      before: makeTerms(before),
      after: makeTerms(after),
      infoPress: {moduleId: 'terms', resultMsg: 'why' as never},
    }),
  );

it.each<[string, TermsParts, TermsParts, string]>([
  ['the store’s courier will deliver the order', {}, storeCourier, 'курьер магазина'],
  ['the marketplace’s courier will deliver the order', storeCourier, {}, 'курьер сервиса'],
  ['the order has become too heavy', {}, tooHeavyOrder, 'Заказ тяжелее 30 кг'],
  ['the order has become too heavy, and reports it to analytics', {}, tooHeavyOrder, 'Weight Modal Shown'],
])('tells the customer that %s', (_, before, after, expected) => {
  expect(getMessage(before, after)).toContain(expected);
});

it.each<[string, TermsParts, TermsParts]>([
  ['nothing has changed', storeCourier, storeCourier],
  ['the order was already too heavy', tooHeavyOrder, tooHeavyOrder],
  ['the cart is empty', {}, {...storeCourier, cartTotal: 0}],
  ['the previous terms are from a list', {conditions: {dataSource: 'list'}}, storeCourier],
  ['the delivery method has changed to pickup', {}, {...storeCourier, shippingMethod: 'pickup'}],
])('shows no message when %s', (_, before, after) => {
  expect(getMessage(before, after)).toBe('[]');
});
