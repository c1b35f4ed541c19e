import {expect, it} from 'vitest';
import {shouldAnimateRows} from './layout-animation';

it.each([
  ['an added row', ['small_cart_item_1'], [], true],
  ['a removed row', [], ['small_cart_item_1'], true],
  ['no change', [], [], false],
  ['replaced recommendations', ['recs_2'], ['recs_1'], false],
  ['added recommendations', ['recs_2'], [], true],
  ['replaced recommendations and an added item', ['recs_2', 'small_cart_item_1'], ['recs_1'], true],
  ['rows removed from a pickup section', ['spacer_1'], ['pickup_small_cart_item_1'], false],
  [
    'rows removed from it and from another section',
    [],
    ['pickup_small_cart_item_1', 'small_cart_item_1'],
    true,
  ],
] as const)('decides whether to animate %s', (_, added, removed, isMoving) => {
  expect(shouldAnimateRows({added, removed})).toBe(isMoving);
});
