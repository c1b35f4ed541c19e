import {isItemNode} from '../nodes/item-nodes';
import type {CartNode} from '../nodes/node';
import type {TabState} from './state';
import {updateStateValues} from './state';

/** How long a row that the customer has emptied offers to restore its packs. */
export const RESTORE_OFFER_MS = 5000;

/** The row's id, and how many packs it had. */
export type EmptiedRow = {readonly uniqId: string; readonly packs: number};

export const keepEmptiedRow = (state: TabState, {uniqId, packs}: EmptiedRow): TabState =>
  updateStateValues(state, {emptiedRows: {...state.data.emptiedRows, [uniqId]: packs}});

export const forgetEmptiedRow = (state: TabState, uniqId: string): TabState => {
  const {[uniqId]: _, ...emptiedRows} = state.data.emptiedRows ?? {};
  return updateStateValues(state, {emptiedRows});
};

/**
 * Puts the rows that have just been emptied back into their places. If no products are left, only the top of
 * the list stays besides them.
 */
export const withEmptiedRows = (
  {data: {nodes: before = [], emptiedRows = {}}}: TabState,
  now: readonly CartNode[],
): readonly CartNode[] => {
  const shown = new Set(now.map(({uniqId}) => uniqId));
  const kept = before.flatMap((node, index) => {
    const packs = emptiedRows[node.uniqId];
    if (packs === undefined || shown.has(node.uniqId) || !isItemNode(node)) return [];
    return {index, node: {...node, data: {...node.data, restorablePacks: packs}}};
  });
  const [last] = kept.slice(-1);
  if (!last) return now;
  if (now.length === 0) {
    const row = new Map(kept.map(({index, node}) => [index, node]));
    return before
      .slice(0, last.index + 1)
      .flatMap((node, index) => row.get(index) ?? (isItemNode(node) ? [] : node));
  }
  return kept.reduce<readonly CartNode[]>((nodes, {index, node}) => {
    const above = before.slice(0, index).findLast(({uniqId}) => nodes.some(other => other.uniqId === uniqId));
    const place = nodes.findIndex(({uniqId}) => uniqId === above?.uniqId) + 1;
    return [...nodes.slice(0, place), node, ...nodes.slice(place)];
  }, now);
};
