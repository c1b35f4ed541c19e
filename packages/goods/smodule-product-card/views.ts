export type {AdditionalCardInfoProps} from './src/blocks/additional-card-info';
export {AdditionalCardInfo} from './src/blocks/additional-card-info';
export type {BottomBadgePartProps, PharmBadgeProps, PrescriptionBadgeProps} from './src/blocks/badges';
export {BottomBadgePart, DiscountBadge, PharmBadge, PrescriptionBadge} from './src/blocks/badges';
export type {DishDescriptionProps} from './src/blocks/dish-description';
export {DishDescription} from './src/blocks/dish-description';
export type {ProductInfoProps} from './src/blocks/product-info';
export {ProductInfo} from './src/blocks/product-info';
export type {MiniRatingComponentProps, ProductRatingBadgeProps} from './src/blocks/ratings';
export {MiniRatingComponent, ProductRatingBadge, Rating} from './src/blocks/ratings';
export type {DescriptionProps, ProductMainContentInfoProps} from './src/blocks/title-and-subtitle';
export {Description, ProductMainContentInfo} from './src/blocks/title-and-subtitle';
export type {CartControllerProps} from './src/controls/cart-controller';
export {CartController} from './src/controls/cart-controller';
export {QuantityLabelBox, SquareButtonsWrapper, VolumeCaption} from './src/controls/older-counter';
export {ProductCardQuantityShield} from './src/controls/quantity-shield';
export {RoundButtons} from './src/controls/round-buttons';
export {InlineQuantityControl} from './src/controls/steps';
export type {ProductImagesProps} from './src/gallery/product-images';
export {ProductImages} from './src/gallery/product-images';
export type {ProductImagesCarouselProps} from './src/gallery/product-images-carousel';
export {ProductImagesCarousel} from './src/gallery/product-images-carousel';
export {getProductCardV2BlockStyle, getProductsBadges, useRenderListProduct} from './src/lists/cells';
export type {FavoriteItem, FavoriteProductCardProps} from './src/lists/favorite-product-card';
export {FavoriteProductCard} from './src/lists/favorite-product-card';
export {DefaultLayout} from './src/lists/horizontal-layout';
export {OlderExtraSmallCardSkeleton} from './src/lists/older-skeleton';
export type {ListedProduct, ProductCardProps} from './src/lists/product-card';
export {ProductCard} from './src/lists/product-card';
export type {ProductCardRedesignProps} from './src/lists/product-card-redesign';
export {ProductCardRedesign} from './src/lists/product-card-redesign';
export type {ProductCardWrapperProps, RedesignedItem} from './src/lists/product-card-wrapper';
export {ProductCardWrapper} from './src/lists/product-card-wrapper';
export type {ImagesPaginatorViewProps} from './src/photos/images-paginator-view';
export {ImagesPaginatorView} from './src/photos/images-paginator-view';
export type {ProductImageItemProps} from './src/photos/product-image-item';
export {ProductImageItem} from './src/photos/product-image-item';
export type {
  AddToCartButtonProps,
  SmallButtonProps,
  SmallCountingButtonProps,
  SmallRoundButtonProps,
} from './src/small/add-to-cart-button';
export {
  AddToCartButton,
  ESmallButton,
  SmallButton,
  SmallRoundButton,
  SmallSquareButton,
} from './src/small/add-to-cart-button';
export type {CardRetailer} from './src/small/card-parts';
export type {CartSmallGoodsCardProps} from './src/small/cart-small-goods-card';
export {CartSmallGoodsCard} from './src/small/cart-small-goods-card';
export type {ExtraSmallCardProps} from './src/small/extra-small-card';
export {ExtraSmallCard} from './src/small/extra-small-card';
export type {GoodsCarouselProps} from './src/small/goods-carousel';
export {GoodsCarousel} from './src/small/goods-carousel';
export type {LargeProductCardProps} from './src/small/large-product-card';
export {LargeProductCard} from './src/small/large-product-card';
export type {PriceBlockProps} from './src/small/price-block';
export {PriceBlock} from './src/small/price-block';
export type {ListProductSkeletonProps} from './src/small/product-skeletons';
export {ListProductSkeleton, ProductSkeleton} from './src/small/product-skeletons';
export type {RoundRetailerLogoProps} from './src/small/round-retailer-logo';
export {RoundRetailerLogo} from './src/small/round-retailer-logo';
export {
  ExtraSmallCardSkeleton,
  GoodsCarouselSkeleton,
  SmallCardShapes,
  SmallCardSkeleton,
} from './src/small/skeletons';
export type {SmallCardProps} from './src/small/small-card';
export {SmallCard} from './src/small/small-card';
export {SmallLayout} from './src/small/small-layout';
export type {CardSize, SmallProductCardProps} from './src/small/small-product-card';
export {SmallProductCard, SmallProductCardSkeleton} from './src/small/small-product-card';
export {useSmallCardWidth} from './src/small/use-small-card-width';
export type {ProductItemProps} from './src/snippets/product-item';
export {ProductItem} from './src/snippets/product-item';
export type {PriceParts} from './src/snippets/texts';
export {SnippetDescription, SnippetPrice} from './src/snippets/texts';
export {AutoScalingImage} from './src/views/auto-scaling-image';
export type {CardFaceProps} from './src/views/card-face';
export {CardFace} from './src/views/card-face';
export type {CardProductVerticalProps} from './src/views/card-product-vertical';
export {CardProductVertical} from './src/views/card-product-vertical';
export type {CartGoodsCardProps} from './src/views/cart-goods-card';
export {CartGoodsCard} from './src/views/cart-goods-card';
export type {CartPricePillProps} from './src/views/cart-price-pill';
export {CartPricePill} from './src/views/cart-price-pill';
export {ProductDosingInfo} from './src/views/dosing';
export type {GoodsCardProps} from './src/views/goods-card';
export {GoodsCard} from './src/views/goods-card';
export {GoodsCardSkeleton} from './src/views/goods-card-skeleton';
export {HeartGoodsCard} from './src/views/heart-goods-card';
export type {PhotoBadgesProps} from './src/views/photo-badges';
export {PhotoBadges} from './src/views/photo-badges';
export type {PricePillProps} from './src/views/price-pill';
export {PricePill} from './src/views/price-pill';
export type {ProductCentricBarProps} from './src/views/product-centric-bar';
export {ProductCentricBar} from './src/views/product-centric-bar';
export {ProductOfTheDayBlock, useProductOfTheDayRemainsTime} from './src/views/product-of-the-day';
export type {RatingLineProps} from './src/views/rating-line';
export {RatingLine} from './src/views/rating-line';
export {NO_RETAILER_LOGO_IMG, RetailerLogoFrame, RetailerLogoStrip} from './src/views/retailer-logos';
export {useHumanValueWidth, useSubstringLine} from './src/views/text-room';
