import type {MessageOf, SpawnAnswer} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {AdsLoaded} from '@lmco/fmodule-ads';
import type {CategoryViewed} from '@lmco/fmodule-catalog';
import type {RecsData} from '@lmco/fmodule-complementary-recs';
import type {BadgesUpdate} from '@lmco/smodule-badges';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {
  EntitiesAnswer,
  EntitiesPage,
  ProductListFetchParams,
} from '@lmco/smodule-product-list-paginator';
import type {CartItemsUpdate} from '@lmco/smodule-product-operations';

export type ProductPress = {readonly productId: string};

/** A page with the key of its request. */
export type MeasuredPage = {readonly requestKey: string; readonly page: EntitiesPage};

export const msgs = m.messages({
  // Pages.
  restart: m.payload('void'),
  refresh: m.payload('void'),
  /** Reloads products that may be out of date. */
  renew: m.payload('void'),
  loadMore: m.payload('void'),
  retryNextPage: m.payload('void'),
  receiveEntities: m.payload<HttpAnswer<EntitiesAnswer, string>>(),
  redesignTypesReceived: m.payload<MeasuredPage>(),

  // From filters and sorting.
  onSortChange: m.payload<{readonly sortValue: string}>(),
  /** Parameters that are left out stay as they are. */
  restartProductListAndSetFetchParams: m.payload<ProductListFetchParams>(),
  addSubscriber: m.payload<{readonly moduleId: string; readonly msgResult: string}>(),
  filtersSpawned: m.payload<SpawnAnswer>(),

  // Updates of products that are already in the list.
  favoritesUpdate: m.payload('void'),
  adultUpdate: m.payload('void'),
  badgesSpawned: m.payload<SpawnAnswer>(),
  badgesUpdate: m.payload<BadgesUpdate>(),
  cartItemsChanged: m.payload<CartItemsUpdate>(),
  /** The first product of a store was added, and the customer has stopped pressing. */
  productAdded: m.payload('void'),
  /** A store's part of the cart was deleted. */
  shipmentUpdate: m.payload<{readonly ok: boolean; readonly storeId?: number}>(),

  // Sent when the customer presses something.
  onCardPress: m.payload<{readonly entity: {readonly id?: string | undefined}}>(),
  onPlusPress: m.payload<ProductPress>(),
  onMinusPress: m.payload<ProductPress>(),
  onOpenCustomInput: m.payload<ProductPress>(),
  toggleFavorites: m.payload<ProductPress>(),
  /** Only in a list of replacements. */
  onReplacementPress: m.payload<ProductPress>(),
  goBack: m.payload('void'),

  // From the screen of a category.
  categoryOpened: m.payload('void'),
  categoryViewed: m.payload<CategoryViewed>(),
  searchPressed: m.payload('void'),
  openCatalogPressed: m.payload('void'),

  // Recommendations for the product that was added last.
  spawnComplementaryRecsModule: m.payload<SpawnAnswer<RecsData>>(),
  removeComplementaryRecs: m.payload('void'),

  // Ads.
  adsShelfSpawned: m.payload<SpawnAnswer>(),
  adsShelfLoaded: m.payload<AdsLoaded>(),
  /** A banner between the rows, with the number of its place. */
  adsBannerSpawned: m.payload<SpawnAnswer<number>>(),
  adsBannerLoaded: m.payload<AdsLoaded>(),
  /** These cards are visible. Only sent while the list has advertised products. */
  productsSeen: m.payload<{readonly productIds: readonly string[]}>(),

  // Products of the last orders, to be rated.
  feedbackCarouselSpawned: m.payload<SpawnAnswer>(),
  feedbackCarouselEmptied: m.payload<undefined>(),
});
export type Msg = MessageOf<typeof msgs>;
