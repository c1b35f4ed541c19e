export {
  adsPromoCatalogPlacementId,
  adsPromoSearchPlacementId,
  EAdsBannersPlacement,
  EPlacementAdsShelf,
  getAdsIdentity,
  getAdsShelfPlacementType,
  getBannersPlacementId,
} from './src/ads-identity';
export {LIMIT_PAGE, NO_STORE_ID, PRODUCTS_TO_ADS_BANNERS_COUNT} from './src/constants';
export type {
  AdsBannerContent,
  AdsEntity,
  AdsOrdInfo,
  ProductEntity,
  ProductListEntity,
} from './src/entities';
export {isProductLike} from './src/entities';
export type {ListType, ProductFilter, ProductListFetchParams} from './src/fetch-params';
export {prepareFetchParams} from './src/fetch-params';
export {
  addComplementaryRecsToEntities,
  COMPLEMENTARY_RECS_HEIGHT,
  changeFeed,
  mergeBannersWithEntitiesUpdater,
  removeComplementaryRecsFromEntities,
  removeProductsFeedbackCarouselFromEntities,
} from './src/inserts';
export type {FeedProduct} from './src/list-product';
export {convertDtoWithAdsToProduct} from './src/list-product';
export type {ProductsState} from './src/list-updates';
export {
  adultUpdate,
  badgesUpdate,
  cartUpdate,
  favoritesUpdate,
  shipmentChangeUpdater,
} from './src/list-updates';
export {measureEntitiesForRedesignCard} from './src/measuring';
export {getProductsData} from './src/page-updates';
export type {EntitiesPage, ProductListPageData} from './src/pages';
export {
  appendPage,
  convertedProductsListFetchData,
  getIsEntitiesPage,
  getShownPacks,
} from './src/pages';
export type {ListError, ProductsPagination} from './src/paginator';
export {makeProductListPaginator} from './src/paginator';
export type {ListOptions} from './src/product-entity';
export {makeProductEntity} from './src/product-entity';
export {handleEndReached, handleReceiveBadges, subscribeToFullState} from './src/recommendations';
export {createFetchParamsForRecs, getAdsIdentityParams} from './src/requests';
export {
  convertToChunks,
  getItemHashCode,
  getItemType,
  keyExtractor,
  overrideItemLayout,
  PRODUCTS_CHUNK_SIZE,
} from './src/rows';
export type {EntitiesAnswer, Spellcheck} from './src/server';
export {EntitiesResultDTOSchema, ListedProductDTOSchema, ReplacementsSchema} from './src/server';
