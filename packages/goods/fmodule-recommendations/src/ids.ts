import {multiModule} from '@lmco/core-runtime';
import type {AdditionalOrderItem} from '@lmco/smodule-additional-order';
import type {RecommendationsPlace} from '@lmco/smodule-recommendations';
import type {Msg} from './messages';
import type {State} from './state';

/** The places where blocks of recommendations are shown. */
export const RecommendationsBlockPlace = {
  Main: 'main',
  MainMainPage: 'mainmain_page',
  Catalog: 'CATALOG',
  Order: 'ORDER_COMPLETED_PAGE',
  ProductCard: 'product_card',
  Complementary: 'complementary',
} as const satisfies Partial<typeof RecommendationsPlace>;
export type RecommendationsBlockPlace =
  (typeof RecommendationsBlockPlace)[keyof typeof RecommendationsBlockPlace];

export type RecsBlocksFlags = {
  readonly place: RecommendationsBlockPlace;
  readonly storeId?: number | undefined;
  /** The products that the recommendations should go with. */
  readonly skus?: string | readonly string[] | undefined;
  readonly orderNumber?: string | undefined;
  /** Set if the products are added to an order that is already placed. */
  readonly additionalOrder?: AdditionalOrderItem | undefined;
};

/** One instance for each place on each screen. */
export const recommendationBlocks = multiModule<Msg, State, RecsBlocksFlags>('fmodule-recommendations');
export const definitionId = recommendationBlocks.moduleId;
