import type {
  RecommendationInfo,
  RecommendedProduct,
  RecsLineItemInfo,
  RecsLineItemsInfo,
} from '@lmco/smodule-recommendations';
import type {PaginationState} from '@lmco/utils-paginator';

/** A recommended product with what the customer has done with it. */
export type RecommendationProduct = RecommendedProduct & {
  readonly type: 'product';
  /** The same product may stand in a list twice. */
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
  /** Counted from 1; `null` at the end. */
  readonly nextPage: number | null;
};

export type RecommendationsPaginator = PaginationState<RecommendationPages>;

export type Subscriber = {readonly moduleId: string; readonly resultMsg: string};

export type State = {
  readonly paginator: RecommendationsPaginator;
  /** As views show them: those of the paginator with the cart's amounts, hearts and badges. */
  readonly products: readonly RecommendationProduct[];
  readonly lineItemsInfo: RecsLineItemsInfo;
  /** Each gets the whole state whenever something shows otherwise. */
  readonly subscribers: readonly Subscriber[];
  readonly badgesId?: string | undefined;
  /** More goods were wanted and couldn't come. */
  readonly isNextPageFailed: boolean;
  /** The last request; the next one has the number after it. */
  readonly requests: number;
  /** The analytics have heard that the list was seen. */
  readonly isViewed: boolean;
  /** Products that were told of as seen. */
  readonly viewedKeys: readonly string[];
};
