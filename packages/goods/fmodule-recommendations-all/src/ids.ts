import {multiModule} from '@lmco/core-runtime';
import type {RecsBlockId} from '@lmco/smodule-recommendations';
import type {Msg} from './messages';
import type {State} from './state';

/** All products of a block of recommendations. */
export const ALL_RECOMMENDATIONS = 'ALL_RECOMMENDATIONS';
/** Products that are similar to a given one. */
export const SIMILAR_LIST = 'SIMILAR_LIST';

type BlockParams = {
  readonly storeId?: number | undefined;
  readonly blockId?: RecsBlockId | undefined;
  /** Whether the list contains all blocks of the place. */
  readonly isCombinedBlocks?: boolean | undefined;
  /** Position among the blocks of the previous screen, counted from 0. */
  readonly blockPosition?: number | undefined;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [ALL_RECOMMENDATIONS]: BlockParams & {
      readonly place: string;
      /** The products that the recommendations should go with. */
      readonly skus?: string | readonly string[] | undefined;
      readonly title?: string | undefined;
      readonly subtitle?: string | undefined;
      readonly additionalOrder?: unknown;
    };
    readonly [SIMILAR_LIST]: BlockParams & {
      readonly sku: string;
      readonly analyticParams: {readonly source?: string | undefined};
    };
  }
}

export type AnalyticsOverrides = {
  readonly source?: string;
  readonly recBlockName?: string;
  readonly productCentricityFlag?: boolean;
  /** Whether to report nothing about a list without products. */
  readonly doNotCallLoadedEventWithEmptyRecs?: boolean;
  readonly [key: string]: unknown;
};

export type RecsAllFlags = BlockParams & {
  /** One of `RecommendationsPlace`. */
  readonly place?: string | undefined;
  readonly isFromSeeAllPage?: boolean | undefined;
  /** Set if the products are added to an order that is already placed. */
  readonly additionalOrder?: unknown;
  /** The product to which the others are similar. */
  readonly sku?: string | undefined;
  /** The products that the recommendations should go with. */
  readonly skus?: string | readonly string[] | undefined;
  /** Whether the list reports by itself that it was seen, as soon as it has something to show. */
  readonly trackAnalytics?: boolean | undefined;
  readonly analyticsParams?: AnalyticsOverrides | undefined;
};

/** One instance for each list. */
export const recommendationsAll = multiModule<Msg, State, RecsAllFlags>('fmodule-recommendations-all');
export const definitionId = recommendationsAll.moduleId;
