import type {MessageOf, SpawnAnswer} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {RecommendationsAllState, SeenRecommendations} from '@lmco/fmodule-recommendations-all';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {Product} from '@lmco/smodule-products';
import type {StoreAnswer} from '@lmco/smodule-stores';
import type {FetchedCart, LocalItemsChange} from './effects';

export const msgs = m.messages({
  storeLoaded: m.payload<HttpAnswer<StoreAnswer>>(),
  localItemsUpdated: m.payload<LocalItemsChange>(),
  extendedCartFetched: m.payload<FetchedCart>(),
  orderChanged: m.payload<unknown>(),
  recommendationsSpawned: m.payload<SpawnAnswer>(),
  recommendationsChanged: m.payload<RecommendationsAllState>(),

  tapRetry: m.payload('void'),
  tapProduct: m.payload<Product>(),
  tapRecommendation: m.payload<Product>(),
  recommendationsSeen: m.payload<SeenRecommendations>(),
  tapSearch: m.payload('void'),
  /** Opens the store's own screen, with all its products. */
  tapCatalogue: m.payload('void'),
  tapDone: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
