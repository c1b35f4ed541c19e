import {isEqual, shallowEqual} from '@lmco/core-utils';
import type {SamplerData} from '@lmco/utils-views';
import {toNodesMap} from '../nodes/layout';
import type {CartNode, NodesMap, NodesState} from '../nodes/node';
import type {BenefitCart} from './benefits';

export const StateType = {PREPARING: 'PREPARING', INITIAL: 'INITIAL', READY: 'READY'} as const;
export type StateType = (typeof StateType)[keyof typeof StateType];

export type TabData = NodesState['data'] &
  Readonly<SamplerData> & {
    /** In display order. `undefined` until the tab is ready. */
    readonly nodes?: readonly CartNode[] | undefined;
    readonly areRowsShown?: boolean;
    /** Whether this tab is the selected one. */
    readonly isTabFocused: boolean;
    /** The instance that provides the recommendations. */
    readonly recsListId?: string | undefined;
    readonly areRecsRequested?: boolean;
    readonly isCartFocused: boolean;
    /** The cart data that the bonus features received last. */
    readonly benefitCart?: BenefitCart | undefined;
    /** Whether the rows were first shown to a guest, who hasn't left them since signing in. */
    readonly areGuestRowsShown?: boolean;
    /** Whether some rows have arrived too late, and wait until the customer leaves the tab. */
    readonly hasDelayedRows?: boolean;
    readonly isRecsRedesign: boolean;
    readonly isShowTopBadges: boolean;
    /** The previous packs of rows that the customer has just emptied, by row id. */
    readonly emptiedRows?: Readonly<Record<string, number>>;
  };

export type TabState = {readonly type: StateType; readonly data: TabData};

export const updateStateValues = (state: TabState, values: Partial<TabData>): TabState => ({
  ...state,
  data: {...state.data, ...values},
});

export const makeInitialState = (state: TabState, values: Partial<TabData>): TabState => ({
  type: StateType.INITIAL,
  data: {...state.data, ...values},
});

/** The rows in display order, and by their ids. */
export type Rows = {readonly nodes: readonly CartNode[]; readonly nodesMap: NodesMap};

export const makeReadyState = (state: TabState, rows: Rows): TabState => ({
  type: StateType.READY,
  data: {...state.data, ...rows},
});

/**
 * Keeps the previous objects of rows with the same content, so that they don't re-render. Rows may have been
 * generated twice before the first of them arrived.
 */
export const keepKnownRows = ({data: {nodes: before, nodesMap: known}}: TabState, rows: Rows): Rows => {
  if (!before || !known) return rows;
  const nodes = rows.nodes.map(node => {
    const previousNode = known.get(node.uniqId);
    return isEqual(previousNode, node) ? (previousNode as CartNode) : node;
  });
  return shallowEqual(nodes, before)
    ? {nodes: before, nodesMap: known}
    : {nodes, nodesMap: toNodesMap(nodes)};
};
