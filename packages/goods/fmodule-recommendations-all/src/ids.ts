import {multiModule} from '@lmco/core-runtime';
import type {RecsBlockId} from '@lmco/smodule-recommendations';
import type {Msg} from './messages';
import type {State} from './state';

/** All goods of a block of recommendations. */
export const ALL_RECOMMENDATIONS = 'ALL_RECOMMENDATIONS';
/** What is like one product. */
export const SIMILAR_LIST = 'SIMILAR_LIST';

type OfBlock = {
  readonly storeId?: number | undefined;
  readonly blockId?: RecsBlockId | undefined;
  /** All blocks of the place together. */
  readonly isCombinedBlocks?: boolean | undefined;
  /** Among the blocks of the page that opened it, from 0. */
  readonly blockPosition?: number | undefined;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [ALL_RECOMMENDATIONS]: OfBlock & {
      readonly place: string;
      /** What the goods are to go with. */
      readonly skus?: string | readonly string[] | undefined;
      readonly title?: string | undefined;
      readonly subtitle?: string | undefined;
      readonly additionalOrder?: unknown;
    };
    readonly [SIMILAR_LIST]: OfBlock & {
      readonly sku: string;
      readonly analyticParams: {readonly source?: string | undefined};
    };
  }
}

export type AnalyticsOverrides = {
  readonly source?: string;
  readonly recBlockName?: string;
  readonly productCentricityFlag?: boolean;
  /** Nothing is told of a list that has no goods. */
  readonly doNotCallLoadedEventWithEmptyRecs?: boolean;
  readonly [key: string]: unknown;
};

export type RecsAllFlags = OfBlock & {
  /** One of `RecommendationsPlace`. */
  readonly place?: string | undefined;
  readonly isFromSeeAllPage?: boolean | undefined;
  /** For goods that go into an order that is placed. */
  readonly additionalOrder?: unknown;
  /** Whose similar goods these are. */
  readonly sku?: string | undefined;
  /** What the goods are to go with. */
  readonly skus?: string | readonly string[] | undefined;
  /** The list tells by itself that it was seen, as soon as it has something to show. */
  readonly trackAnalytics?: boolean | undefined;
  readonly analyticsParams?: AnalyticsOverrides | undefined;
};

/** One instance for each list. */
export const recommendationsAll = multiModule<Msg, State, RecsAllFlags>('fmodule-recommendations-all');
export const definitionId = recommendationsAll.moduleId;
