import {multiModule} from '@lmco/core-runtime';
import type {AdditionalOrderItem} from '@lmco/smodule-additional-order';
import type {RecommendationsPlace} from '@lmco/smodule-recommendations';
import type {Msg} from './messages';
import type {State} from './state';

/** Pages on which blocks of recommendations stand. */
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
  /** What the goods are to go with. */
  readonly skus?: string | readonly string[] | undefined;
  readonly orderNumber?: string | undefined;
  /** For goods that go into an order that is placed. */
  readonly additionalOrder?: AdditionalOrderItem | undefined;
};

/** One instance for each place on each screen. */
export const recommendationBlocks = multiModule<Msg, State, RecsBlocksFlags>('fmodule-recommendations');
export const definitionId = recommendationBlocks.moduleId;
