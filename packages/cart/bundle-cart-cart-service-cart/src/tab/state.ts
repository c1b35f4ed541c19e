import {isEqual, shallowEqual} from '@lmco/core-utils';
import type {SamplerData} from '@lmco/utils-views';
import {toNodesMap} from '../nodes/layout';
import type {CartNode, NodesMap, NodesState} from '../nodes/node';
import type {BenefitCart} from './benefits';

export const StateType = {PREPARING: 'PREPARING', INITIAL: 'INITIAL', READY: 'READY'} as const;
export type StateType = (typeof StateType)[keyof typeof StateType];

export type TabData = NodesState['data'] &
  Readonly<SamplerData> & {
    /** In display order; there are none before the tab is ready. */
    readonly nodes?: readonly CartNode[] | undefined;
    readonly areRowsShown?: boolean;
    /** This tab is the page's current one. */
    readonly isTabFocused: boolean;
    /** The list that the recommendations come from, while it is awaited. */
    readonly recsListId?: string | undefined;
    readonly isRecsBegun?: boolean;
    readonly isCartFocused: boolean;
    /** What the features that tell of bonuses know of the cart. */
    readonly benefitCart?: BenefitCart | undefined;
    /** They were first before a guest, who hasn't turned away from them since the sign-in. */
    readonly areRowsOfGuest?: boolean;
    /** Some have come too late, and wait until the customer turns away. */
    readonly areRowsHeldBack?: boolean;
    readonly isRecsRedesign: boolean;
    readonly isShowTopBadges: boolean;
    /** Rows that the customer has just emptied, by their ids, with the packs that were there. */
    readonly emptied?: Readonly<Record<string, number>>;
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

/** The rows, in display order and by their ids. */
export type Rows = {readonly nodes: readonly CartNode[]; readonly nodesMap: NodesMap};

export const makeReadyState = (state: TabState, rows: Rows): TabState => ({
  type: StateType.READY,
  data: {...state.data, ...rows},
});

/** Rows may have been made twice before the first of them arrived. What shows the same stays the same, and isn't drawn anew. */
export const keepKnownRows = ({data: {nodes: before, nodesMap: known}}: TabState, rows: Rows): Rows => {
  if (!before || !known) return rows;
  const nodes = rows.nodes.map(node => {
    const former = known.get(node.uniqId);
    return isEqual(former, node) ? (former as CartNode) : node;
  });
  return shallowEqual(nodes, before)
    ? {nodes: before, nodesMap: known}
    : {nodes, nodesMap: toNodesMap(nodes)};
};
