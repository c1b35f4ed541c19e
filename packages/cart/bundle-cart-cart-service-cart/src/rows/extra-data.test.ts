import {expect, it, vi} from 'vitest';
import type {CartNode} from '../nodes/node';
import {ENodeTypes} from '../nodes/node';
import {StateType} from '../tab/state';
import {makeExtraData} from './extra-data';

const item = (productInStock: boolean) =>
  ({type: ENodeTypes.SMALL_CART_ITEM, data: {productInStock}}) as CartNode;
const title = {type: ENodeTypes.TITLE_NODE, data: {}} as CartNode;
const sold = [item(true), title, item(false), item(false)];

it.each([
  ['the first sold out item', StateType.READY, sold, [[{index: 2, animated: false}]]],
  ['nothing while the rows are being generated', StateType.INITIAL, sold, []],
  ['nothing if everything is in stock', StateType.READY, [item(true), title], []],
] as const)('scrolls to %s', (_, type, nodes, calls) => {
  const scrollToIndex = vi.fn();
  const data = {nodes, isRecsRedesign: true, isShowTopBadges: false};
  const extraData = makeExtraData({get: () => ({type, data})}, {current: {scrollToIndex}}, 'cart');
  expect(extraData.isRecsRedesign).toBe(true);
  extraData.scrollToOutOfStockItem();
  expect(scrollToIndex.mock.calls).toEqual(calls);
  // The list isn't mounted yet.
  makeExtraData({get: () => ({type, data})}, {current: null}, 'cart').scrollToOutOfStockItem();
});
