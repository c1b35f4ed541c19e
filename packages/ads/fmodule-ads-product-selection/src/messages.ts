import type {MessageOf, SpawnAnswer} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {BadgesUpdate} from '@lmco/smodule-badges';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {ProductListEntity, ProductListFetchParams} from '@lmco/smodule-product-list-paginator';
import type {CartItemsUpdate} from '@lmco/smodule-product-operations';
import type {MetadataAnswer, ProductsAnswer} from './server';

type ProductPress = {readonly productId: string};

export const adsProductSelectionMsgs = m.messages({
  // Loading products.
  /** The response, with the key of its request. */
  receiveProducts: m.payload<HttpAnswer<ProductsAnswer, string>>(),
  restart: m.payload('void'),
  refresh: m.payload('void'),
  renew: m.payload('void'),
  loadMore: m.payload('void'),
  onSortChange: m.payload<{readonly sortValue: string}>(),
  /** Parameters that aren't passed stay as they are. */
  restartProductListAndSetFetchParams: m.payload<ProductListFetchParams>(),
  spawnFilterModule: m.payload<SpawnAnswer>(),
  /** Subscribes the filters or the bottom sheet for sorting to the list. */
  addSubscriber: m.payload<{readonly moduleId: string; readonly msgResult: string}>(),
  /** The customer has chosen another store. */
  updateChosenStore: m.payload('void'),

  // The header above the products.
  recieveMetadata: m.payload<HttpAnswer<MetadataAnswer>>(),
  metadataRefresh: m.payload('void'),
  promotionPressed: m.payload('void'),
  checkIsPromocodeAppied: m.payload<unknown>(),
  agreementLinkPressed: m.payload('void'),
  adsMarkerPress: m.payload('void'),

  // Changes of cards that are already shown.
  cartItemsUpdated: m.payload<CartItemsUpdate>(),
  shipmentUpdate: m.payload<{readonly ok: boolean; readonly storeId?: number}>(),
  favoritesUpdate: m.payload('void'),
  adultUpdate: m.payload('void'),
  spawnBadgesModule: m.payload<SpawnAnswer>(),
  updateBadgesState: m.payload<BadgesUpdate>(),

  // Actions of the customer.
  goBack: m.payload('void'),
  onPlusPress: m.payload<ProductPress>(),
  onMinusPress: m.payload<ProductPress>(),
  onCardPress: m.payload<{readonly product: {readonly id?: string | undefined}}>(),
  toggleFavorites: m.payload<ProductPress>(),
  onOpenCustomInput: m.payload<ProductPress>(),
  onViewableItemUpdate: m.payload<{
    readonly viewableItems: readonly {readonly item: readonly ProductListEntity[]}[];
  }>(),
  /** An image has failed to load. */
  monitorError: m.payload<'FetchImageError'>(),
  navigateToSearch: m.payload('void'),
  navigateToRetailer: m.payload('void'),
  sortPressed: m.payload('void'),
  productSelectionViewed: m.payload('void'),
});
export type Msg = MessageOf<typeof adsProductSelectionMsgs>;

/** Messages for the header above the products. */
export type HeaderMsg = Extract<
  Msg,
  {
    readonly type:
      | 'recieveMetadata'
      | 'metadataRefresh'
      | 'promotionPressed'
      | 'checkIsPromocodeAppied'
      | 'agreementLinkPressed'
      | 'adsMarkerPress';
  }
>;
