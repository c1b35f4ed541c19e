import type {
  RecommendationInfo,
  RecommendedProduct,
  RecsBlockId,
  RecsExt,
  RecsLineItemsInfo,
} from '@lmco/smodule-recommendations';

export const EBlocksState = {
  Init: 'Init',
  Loading: 'initialLoading',
  Loaded: 'loaded',
  Fail: 'fail',
} as const;

export type RecommendationBlock = {
  readonly blockId: RecsBlockId;
  readonly name: string;
  readonly products: readonly RecommendedProduct[];
  /** One for each product, in the same order. */
  readonly recommendations: readonly RecommendationInfo[];
  readonly paging: RecsExt['paging'];
  readonly recommendationType?: string | null | undefined;
  readonly recommendationVersion?: string | null | undefined;
  readonly reqId: string | null | undefined;
  readonly position: number | null | undefined;
  /** The logo of the store that sells these products. */
  readonly logoImage: string | null | undefined;
  readonly backgroundImage: string | null | undefined;
  readonly backgroundColor: string | null | undefined;
};

export type Subscriber = {readonly moduleId: string; readonly resultMsg: string};

type SharedFields = {
  readonly lineItemsInfo: RecsLineItemsInfo;
  /** Blocks and products that were already reported to analytics. */
  readonly viewedBlocks: readonly RecsBlockId[];
  readonly viewedItems: readonly string[];
  /** Each subscriber gets the whole state after a load, whether it succeeded or failed. */
  readonly subscribers: readonly Subscriber[];
  readonly badgesId?: string | undefined;
};

type Data = {
  /** The visible blocks. They stay until newer ones have loaded. */
  readonly blocks: readonly RecommendationBlock[];
  readonly countSkeletonValue: number;
};

export type State = SharedFields &
  (
    | {readonly type: Exclude<(typeof EBlocksState)[keyof typeof EBlocksState], 'fail'>; readonly data: Data}
    | {readonly type: typeof EBlocksState.Fail; readonly data: Data & {readonly error: unknown}}
  );

export const DEFAULT_SKELETON_VALUE = 2;

export const initUpdater = (
  countSkeletonValue: number = DEFAULT_SKELETON_VALUE,
  {badgesId, data}: Partial<Pick<State, 'badgesId' | 'data'>> = {},
): State => ({
  type: EBlocksState.Loading,
  data: {blocks: data?.blocks ?? [], countSkeletonValue},
  lineItemsInfo: {},
  viewedBlocks: [],
  viewedItems: [],
  subscribers: [],
  badgesId,
});

/** Blocks without products are left out. */
export const updateLoaded = (state: State, blocks: readonly RecommendationBlock[]): State => ({
  ...state,
  type: EBlocksState.Loaded,
  data: {
    blocks: blocks.filter(({products}) => products.length > 0),
    countSkeletonValue: state.data.countSkeletonValue,
  },
});

export const makeErrorState = (state: State, error: unknown): State => ({
  ...state,
  type: EBlocksState.Fail,
  data: {...state.data, error},
});

export const getBlocks = ({data}: State): readonly RecommendationBlock[] => data.blocks;

/** How many products the block has in addition to the visible ones. */
export const getRemainingCountRecs = ({paging, products}: RecommendationBlock): number =>
  Math.max((paging?.totalCount ?? 0) - products.length, 0);
