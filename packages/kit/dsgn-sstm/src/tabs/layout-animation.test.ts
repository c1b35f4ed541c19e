import {expect, it} from 'vitest';
import {isWorthMotion} from './layout-animation';

it.each([
  ['a row that comes', ['small_cart_item_1'], [], true],
  ['a row that goes', [], ['small_cart_item_1'], true],
  ['nothing', [], [], false],
  ['recommendations in each other’s place', ['recs_2'], ['recs_1'], false],
  ['recommendations that come', ['recs_2'], [], true],
  ['recommendations with an item', ['recs_2', 'small_cart_item_1'], ['recs_1'], true],
  ['rows that leave a pickup section', ['spacer_1'], ['pickup_small_cart_item_1'], false],
  ['rows that leave it with others', [], ['pickup_small_cart_item_1', 'small_cart_item_1'], true],
] as const)('decides whether to animate %s', (_, added, removed, isMoving) => {
  expect(isWorthMotion({added, removed})).toBe(isMoving);
});
