import {type RefObject, useMemo} from 'react';
import type {CartNode} from '../nodes/node';
import {ENodeTypes} from '../nodes/node';
import type {TabData} from '../tab/state';
import {StateType} from '../tab/state';
import type {RowListRef} from './row-list.types';

/** The data that all rows of a list receive besides their nodes. */
export type ExtraData = {
  readonly scrollToOutOfStockItem: () => void;
  readonly isRecsRedesign: boolean;
  readonly isShowTopBadges: boolean;
  /** The cart screen that contains the list. */
  readonly cartInstanceId: string;
};

type ShownData = Pick<TabData, 'nodes' | 'isRecsRedesign' | 'isShowTopBadges'>;
type Tab = {readonly get: () => {readonly type: StateType; readonly data: ShownData} | undefined};

export const isSoldOut = (node: CartNode): boolean =>
  node.type === ENodeTypes.SMALL_CART_ITEM && !node.data.productInStock;

export const makeExtraData = (
  tab: Tab,
  list: RefObject<RowListRef | null>,
  cartInstanceId: string,
): ExtraData => {
  const {isRecsRedesign = false, isShowTopBadges = false} = tab.get()?.data ?? {};
  return {
    isRecsRedesign,
    isShowTopBadges,
    cartInstanceId,
    scrollToOutOfStockItem: () => {
      const state = tab.get();
      const index = state?.type === StateType.READY ? (state.data.nodes?.findIndex(isSoldOut) ?? -1) : -1;
      if (index >= 0) list.current?.scrollToIndex({index, animated: false});
    },
  };
};

/** Created once for a tab and its list. */
export const useExtraData = (
  tab: Tab,
  list: RefObject<RowListRef | null>,
  cartInstanceId: string,
): ExtraData => useMemo(() => makeExtraData(tab, list, cartInstanceId), [tab, list, cartInstanceId]);
