import type {
  RecommendationInfo,
  RecommendedProduct,
  RecsLineItemInfo,
  RecsLineItemsInfo,
} from '@lmco/smodule-recommendations';
import type {PaginationState} from '@lmco/utils-paginator';

/** A recommended product with the customer's like and quantity. */
export type RecommendationProduct = RecommendedProduct & {
  readonly type: 'product';
  /** The same product can be in a list twice. */
  readonly uniqKey: string;
  readonly isLike: boolean;
  readonly lineItem?: RecsLineItemInfo | undefined;
};

export type RecommendationPages = {
  readonly products: readonly RecommendationProduct[];
  readonly recommendations: readonly RecommendationInfo[];
  readonly blockName?: string | null | undefined;
  readonly recommendationType?: string | null | undefined;
  readonly recommendationVersion?: string | null | undefined;
  /** Counted from 1. `null` after the last page. */
  readonly nextPage: number | null;
};

export type RecommendationsPaginator = PaginationState<RecommendationPages>;

export type Subscriber = {readonly moduleId: string; readonly resultMsg: string};

export type State = {
  readonly paginator: RecommendationsPaginator;
  /** The products for display: those of the paginator, with quantities, likes and badges. */
  readonly products: readonly RecommendationProduct[];
  readonly lineItemsInfo: RecsLineItemsInfo;
  /** Each subscriber gets the whole state whenever the list looks different. */
  readonly subscribers: readonly Subscriber[];
  readonly badgesId?: string | undefined;
  /** Whether the next page failed to load. */
  readonly isNextPageFailed: boolean;
  /** The number of the latest request. The next one gets the following number. */
  readonly requests: number;
  /** Whether the list was already reported to analytics as seen. */
  readonly isViewed: boolean;
  /** Products that were already reported as seen. */
  readonly viewedKeys: readonly string[];
};
