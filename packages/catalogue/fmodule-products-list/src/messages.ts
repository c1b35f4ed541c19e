import type {MessageOf, SpawnAnswer} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {AdsLoaded} from '@lmco/fmodule-ads';
import type {CategoryViewed} from '@lmco/fmodule-catalog';
import type {RecsData} from '@lmco/fmodule-complementary-recs';
import type {BadgesNews} from '@lmco/smodule-badges';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {
  EntitiesAnswer,
  EntitiesPage,
  ProductListFetchParams,
} from '@lmco/smodule-product-list-paginator';
import type {ItemsNews} from '@lmco/smodule-product-operations';

export type ProductPress = {readonly productId: string};

/** A page with the key of the request that it answers. */
export type MeasuredPage = {readonly requestKey: string; readonly page: EntitiesPage};

export const msgs = m.messages({
  // Pages.
  restart: m.payload('void'),
  refresh: m.payload('void'),
  /** What shows may be out of date. */
  renew: m.payload('void'),
  loadMore: m.payload('void'),
  retryNextPage: m.payload('void'),
  receiveEntities: m.payload<HttpAnswer<EntitiesAnswer, string>>(),
  redesignTypesReceived: m.payload<MeasuredPage>(),

  // What filters and sorting say.
  onSortChange: m.payload<{readonly sortValue: string}>(),
  /** What isn't named stays as it is. */
  restartProductListAndSetFetchParams: m.payload<ProductListFetchParams>(),
  addSubscriber: m.payload<{readonly moduleId: string; readonly msgResult: string}>(),
  filtersSpawned: m.payload<SpawnAnswer>(),

  // What changes on cards that are there.
  favoritesUpdate: m.payload('void'),
  adultUpdate: m.payload('void'),
  badgesSpawned: m.payload<SpawnAnswer>(),
  badgesUpdate: m.payload<BadgesNews>(),
  cartItemsChanged: m.payload<ItemsNews>(),
  /** The first of its shop, and nothing has changed for a moment. */
  productAdded: m.payload('void'),
  /** A store's part of the cart is gone. */
  shipmentUpdate: m.payload<{readonly ok: boolean; readonly storeId?: number}>(),

  // What the customer presses.
  onCardPress: m.payload<{readonly entity: {readonly id?: string | undefined}}>(),
  onPlusPress: m.payload<ProductPress>(),
  onMinusPress: m.payload<ProductPress>(),
  onOpenCustomInput: m.payload<ProductPress>(),
  toggleFavorites: m.payload<ProductPress>(),
  /** In a list of replacements. */
  onReplacementPress: m.payload<ProductPress>(),
  goBack: m.payload('void'),

  // The screen of a category.
  categoryOpened: m.payload('void'),
  categoryViewed: m.payload<CategoryViewed>(),
  searchPressed: m.payload('void'),
  openCatalogPressed: m.payload('void'),

  // What goes with the product that was added last.
  spawnComplementaryRecsModule: m.payload<SpawnAnswer<RecsData>>(),
  removeComplementaryRecs: m.payload('void'),

  // Advertised goods.
  adsShelfSpawned: m.payload<SpawnAnswer>(),
  adsShelfLoaded: m.payload<AdsLoaded>(),
  /** Between the rows, with the number of its place. */
  adsBannerSpawned: m.payload<SpawnAnswer<number>>(),
  adsBannerLoaded: m.payload<AdsLoaded>(),
  /** Cards are in sight; said only while there are advertised goods among them. */
  productsSeen: m.payload<{readonly productIds: readonly string[]}>(),

  // Goods of the last orders, to be rated.
  feedbackCarouselSpawned: m.payload<SpawnAnswer>(),
  feedbackCarouselEmptied: m.payload<undefined>(),
});
export type Msg = MessageOf<typeof msgs>;
