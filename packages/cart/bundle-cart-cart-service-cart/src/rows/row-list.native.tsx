import {type RowChanges, TabRecyclingList} from '@lmco/dsgn-sstm/tab-views';
import type {FlashListRef} from '@shopify/flash-list';
import {type RefObject, useMemo, useRef} from 'react';
import type {CartNode} from '../nodes/node';
import {findChanges} from './changes';
import type {RowList as Type} from './row-list.types';

const NO_CHANGES: RowChanges = {added: [], removed: []};

const useChanges = (nodes: readonly CartNode[]): RowChanges => {
  const last = useRef({nodes, changes: NO_CHANGES});
  if (last.current.nodes !== nodes) last.current = {nodes, changes: findChanges(last.current.nodes, nodes)};
  return last.current.changes;
};

/** When rows are added or removed, the others move smoothly to their new places. */
export const RowList: Type = props => {
  const {nodes, renderItem, drawDistance, list, onScroll, contentContainerStyle, testID} = props;
  const listProps = useMemo(
    () => ({
      ref: list as RefObject<FlashListRef<CartNode> | null>,
      contentContainerStyle,
      showsVerticalScrollIndicator: false,
      onScrollBeginDrag: onScroll,
    }),
    [list, contentContainerStyle, onScroll],
  );
  return (
    <TabRecyclingList
      nodes={nodes}
      nodesMeta={useChanges(nodes)}
      renderItem={renderItem}
      drawDistance={drawDistance}
      listProps={listProps}
      testID={testID}
    />
  );
};
