import {withChoice} from '@lmco/cart-service';
import {convertDtoToProduct, makeProductDTO} from '@lmco/smodule-products';
import {expect, it} from 'vitest';
import {getIncompleteGroups, toggleOption} from './choice';

const group = (id: string, minItems: number, maxItems: number | null) => ({
  id,
  title: id,
  minItems,
  maxItems,
  items: ['a', 'b', 'c'].map(sku => ({sku, name: sku, price: 30})),
});
const options = [group('dough', 1, 1), group('sauce', 0, 1), group('extra', 0, 2), group('any', 0, null)];

it.each([
  ['dough', 'ab', 'b'],
  ['dough', 'aa', 'a'],
  ['sauce', 'ab', 'b'],
  ['sauce', 'aa', ''],
  ['extra', 'abc', 'ab'],
  ['extra', 'abac', 'bc'],
  ['any', 'abc', 'abc'],
])('in the group %s, pressing %s selects "%s"', (optionGroupId, presses, expected) => {
  const chosen = [...presses].reduce(
    (now, productSku) => toggleOption(now, {optionGroupId, productSku}),
    options as Parameters<typeof toggleOption>[0],
  );
  const skus = chosen.flatMap(({items}) => items.filter(({selected}) => selected).map(({sku}) => sku));
  expect(skus.join('')).toBe(expected);
  expect(getIncompleteGroups(chosen).map(({id}) => id)).toEqual(optionGroupId === 'dough' ? [] : ['dough']);
  const dish = convertDtoToProduct(makeProductDTO({price: 100, originalPrice: 120}));
  expect(withChoice(dish, chosen)).toMatchObject({
    price: 100 + 30 * expected.length,
    originalPrice: 120 + 30 * expected.length,
  });
});
