import type {MessageOf, SpawnAnswer} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {BadgesUpdate} from '@lmco/smodule-badges';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {CartItemsUpdate} from '@lmco/smodule-product-operations';
import type {Product} from '@lmco/smodule-products';
import type {RecommendationsAllAnswer} from '@lmco/smodule-recommendations';
import type {Subscriber} from './state';

export type PressedRecommendation = {
  readonly product: Product;
  /** Position of the product in the list, counted from 0. */
  readonly index?: number | undefined;
};

/** How many products of the list became visible, counted from the first. */
export type SeenRecommendations = {readonly count: number};

export const msgs = m.messages({
  openRecommendation: m.payload<PressedRecommendation>(),
  addRecommendation: m.payload<PressedRecommendation>(),
  removeRecommendation: m.payload<PressedRecommendation>(),
  likeRecommendation: m.payload<{readonly recommendationProduct: Product}>(),
  loadMore: m.payload('void'),
  refresh: m.payload('void'),
  renew: m.payload('void'),
  viewItemChange: m.payload<SeenRecommendations>(),
  viewBlockRecs: m.payload('void'),
  subscribeToLoadState: m.payload<Subscriber>(),
  removeSubscribeLoadState: m.payload<{readonly moduleId: string}>(),

  pageReceived: m.payload<HttpAnswer<RecommendationsAllAnswer, string>>(),
  cartItemsChanged: m.payload<CartItemsUpdate>(),
  favoritesChanged: m.payload('void'),
  badgesSpawned: m.payload<SpawnAnswer>(),
  badgesReceived: m.payload<BadgesUpdate>(),
});
export type Msg = MessageOf<typeof msgs>;
