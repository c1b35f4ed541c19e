export {RestaurantCategorySkeleton} from './src/filters/views/category-row';
export {
  freeMetric,
  getBadgeContentWidth,
  getWidth,
  Metrics,
  setShortText,
  useMetricsShow,
} from './src/list/views/badge-metrics';
export {RestaurantsListFooterComponent, RestaurantsListFooterWithRetry} from './src/list/views/list-footer';
export {
  HighDemandSurge,
  RestaurantError,
  RestaurantsLoadingErrorComponent,
} from './src/list/views/notices';
export {RestaurantPriceCategory} from './src/list/views/price-category';
export {
  mapRestaurantCard,
  RestaurantCardWithScheduleStatus,
  RestaurantListCard,
  RestaurantListCardSmall,
  SMALL_CARD_COVER_HEIGHT,
} from './src/list/views/restaurant-card';
export {
  ETA_BLOCK_HEIGHT,
  FoundRestaurantsInfoSkeleton,
  NORMAL_CARD_COVER_HEIGHT,
  RestaurantCardSkeleton,
  RestaurantCardSkeletonContent,
  RestaurantEtaSkeleton,
  RestaurantFetchingMoreListSkeleton,
  RestaurantSmallCardSkeleton,
  SMALL_CARD_COVER_HEIGHT_NEW,
} from './src/list/views/skeletons';
export type {ShelfOffers} from './src/shelf/restaurant-offers';
export {RestaurantOffers} from './src/shelf/restaurant-offers';
export {RestaurantsShelves} from './src/shelf/restaurants-shelves';
