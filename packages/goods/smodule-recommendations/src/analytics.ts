import type {Effects} from '@lmco/core-runtime';
import {EProductSourceType} from '@lmco/smodule-analytics';
import type {Product} from '@lmco/smodule-products';
import {
  getAdsPlacementSource,
  getPromoProductAnalyticsParams,
  isOlvaPrimeBadge,
  mapPriceTypeToPricer,
} from '@lmco/smodule-products';
import {RecommendationsPlace} from './places';
import type {RecommendationInfo, RecommendedProduct} from './products';

export const ERecommendationSource = {
  Main: 'main_page',
  Cart: 'cart',
  Complementary: 'complementary_products',
  Substitute: 'similar_products',
  SimilarScreen: 'similar_screen',
  Search: 'search',
  ZeroCart: 'recommendations_cart',
  ProductCard: 'recommendations_product_card',
  Order: 'order',
} as const;
export type ERecommendationSource = (typeof ERecommendationSource)[keyof typeof ERecommendationSource];

/** Where a recommended product was opened, added or removed, for analytics. */
export const ProductRecommendationActionSource = {
  recommendationsCart: 'recommendations_cart',
  recommendationsProductCart: 'recommendations_product_card',
  recommendationsMain: 'recommendations_main',
  recommendationsSearch: 'recommendations_search',
  recommendationsOrder: 'recommendations_order',
  recommendationsCatalogue: 'recommendations_catalogue',
  recommendationsHomeLanding: 'recommendations_home_landing',
} as const;

type ByPlace<Value> = Readonly<Record<RecommendationsPlace, Value>>;

/** The names of the places in events. */
export const productAnalyticsSourceMap: ByPlace<string> = {
  [RecommendationsPlace.Cart]: ERecommendationSource.Cart,
  [RecommendationsPlace.Main]: ERecommendationSource.Main,
  [RecommendationsPlace.Substitute]: ERecommendationSource.Substitute,
  [RecommendationsPlace.Complementary]: ERecommendationSource.Complementary,
  [RecommendationsPlace.SimilarScreen]: ERecommendationSource.SimilarScreen,
  [RecommendationsPlace.ZeroCart]: ERecommendationSource.ZeroCart,
  [RecommendationsPlace.ProductCard]: ERecommendationSource.ProductCard,
  [RecommendationsPlace.Catalog]: ProductRecommendationActionSource.recommendationsCatalogue,
  [RecommendationsPlace.MainMainPage]: ProductRecommendationActionSource.recommendationsHomeLanding,
  [RecommendationsPlace.CartBeforeCheckout]: ERecommendationSource.Cart,
  [RecommendationsPlace.Order]: ERecommendationSource.Order,
};

/** The same for what the customer does with a product there. */
export const productActionSourceMap: ByPlace<string> = {
  ...productAnalyticsSourceMap,
  [RecommendationsPlace.Cart]: ProductRecommendationActionSource.recommendationsCart,
  [RecommendationsPlace.CartBeforeCheckout]: ProductRecommendationActionSource.recommendationsCart,
  [RecommendationsPlace.Main]: ProductRecommendationActionSource.recommendationsMain,
  [RecommendationsPlace.Order]: ProductRecommendationActionSource.recommendationsOrder,
};

export const getRecsSource = (place: string | undefined): string | undefined =>
  productAnalyticsSourceMap[place as RecommendationsPlace];

type TrackEvent<Result> = (event: {
  readonly eventName: string;
  readonly eventData: Readonly<Record<string, unknown>>;
}) => Result;

/** Accepts the function that sends events, or a client that has one. */
export const recommendationEventsCreator = <Result = Effects>(
  sender: TrackEvent<Result> | {readonly analyticsClient: {readonly trackEvent: TrackEvent<Result>}},
) => {
  const send: TrackEvent<Result> =
    typeof sender === 'function' ? sender : event => sender.analyticsClient.trackEvent(event);
  return {
    recommendationBlockView: (eventData: Readonly<Record<string, unknown>>): Result =>
      send({eventName: 'Recommendation Block View', eventData}),
  };
};

type Rendered = {
  readonly recommendationBlock: {readonly blockId: string | number; readonly name: string};
  /** Counted from 0, like `productIndex`. */
  readonly indexBlock: number;
  readonly productIndex: number | null;
  readonly currentRecInfo: RecommendationInfo | undefined;
  readonly product: RecommendedProduct;
  readonly source: string | undefined;
  /** The place of the recommendations. */
  readonly place: string | undefined;
  readonly sourceIdentifier?: string | undefined;
  readonly isAgeConfirmed: boolean;
  readonly isPrimeUser: boolean;
};

/** What the event "Product Rendered" says about a product of a block. */
export const getProductRenderedAnalyticsData = (rendered: Rendered) => {
  const {recommendationBlock, indexBlock, currentRecInfo, product, productIndex} = rendered;
  const {badges, productBadges} = product;
  return {
    eventName: 'Product Rendered',
    eventData: {
      sourceIdentifier: rendered.sourceIdentifier ?? '',
      recBlockId: recommendationBlock.blockId,
      recBlockName: recommendationBlock.name,
      recBlockPosition: indexBlock + 1,
      recommendationType: currentRecInfo?.recommendationType,
      recommendationModelVersion: currentRecInfo?.recommendationVersion,
      reqId: currentRecInfo?.reqId,
      sourceType: EProductSourceType.Listing,
      productId: product.id,
      isFromSeeAllPage: false,
      algorithm: currentRecInfo?.recommendationType,
      source: rendered.source,
      storeId: product.storeId,
      productSku: product.sku,
      position: productIndex === null ? 0 : productIndex + 1,
      price: product.price,
      defaultPrice: product.originalPrice,
      hasImage: product.images.length > 0,
      isDiscount: product.discount > 0,
      hasOlvaPrimeBadge:
        (badges?.some(isOlvaPrimeBadge) ?? false) || Boolean(productBadges?.bottomRight?.[0]),
      ageConfirmed: rendered.isAgeConfirmed,
      isStock: product.active,
      isAlcohol: product.isAlcohol,
      isPrescription: product.isPrescriptionDrug,
      isPlacehold: false,
      isReviewed: hasScore(product.score),
      pricer: mapPriceTypeToPricer(product.priceType),
      isPrimeUser: rendered.isPrimeUser,
      ...getPromoProductAnalyticsParams({
        adsMeta: product.adsMeta,
        placement: getAdsPlacementSource(rendered.place),
        vertical: product.vertical,
        isPromo: currentRecInfo?.isPromoProduct,
      }),
    },
  };
};

/** Whether the product has a score. 0 is one, too. */
const hasScore = (score: Product['score']): boolean => score !== null && score !== undefined;
