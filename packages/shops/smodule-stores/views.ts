export {CoverImage} from './src/views/cover-image';
export {CustomBadge, CustomBadgeFontSpecs} from './src/views/custom-badge';
export {
  RetailerEmblem,
  RetailerFakeLogo,
  RetailerLogo,
  RetailerLogoWithSkeleton,
} from './src/views/retailer-emblem';
export {displayCurrency, formatValueByFlag, RetailerInfoRow} from './src/views/retailer-info-row';
export {RatingStar, RetailerRating} from './src/views/retailer-rating';
export type {SelectStoreLineProps} from './src/views/select-store-line';
export {SelectStoreLine} from './src/views/select-store-line';
export {
  CARD_HEIGHT,
  CARD_WIDTH,
  MAX_HEIGHT_RETAILER_CARD,
  RETAILER_BOTTOM_MARGIN,
  RETAILER_HEIGHT_ROW,
  RetailerCardSkeleton,
  RetailerCarouselSkeleton,
  SkeletonCarousel,
  SkeletonRetailerCard,
  SkeletonsRetailerRow,
} from './src/views/skeletons';
export {StoreCard} from './src/views/store-card';
export {DataBadges, DeliveryIcon, StoreLineItem} from './src/views/store-line-item';
export {calculateCardHeight, StoreTile, StoreTileSkeleton} from './src/views/store-tile';
export {_StoresCarouselHeader, RetailersCarousel, StoresCarouselHeader} from './src/views/stores-carousel';
export {useStoresViewableItemsChanged} from './src/views/use-viewable-items';
