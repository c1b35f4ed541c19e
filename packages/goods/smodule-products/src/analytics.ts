import {EProductDefaultAlgorithm, EProductSourceType} from '@lmco/smodule-analytics';
import type {BadgesData} from './badges';
import {getBadgeAnalytics, isOlvaPrimeBadge} from './badges';
import {EPriceType, EProductLabel} from './codes';
import type {Product} from './product';

/** An unknown label says nothing about why a product is shown. */
export const mapLabel = (label: string): EProductDefaultAlgorithm => {
  if (label === EProductLabel.PERSONAL) return EProductDefaultAlgorithm.PERSONAL;
  return label === EProductLabel.PROMO ? EProductDefaultAlgorithm.PROMO : EProductDefaultAlgorithm.DEFAULT;
};

const priceTypes = new Set<string>(Object.values(EPriceType));

export const mapPriceTypeToPricer = (priceType: string): string =>
  priceTypes.has(priceType) ? priceType : '';

const getReview = ({score, scoreDetails}: Product) =>
  score && scoreDetails ? [String(score), String(scoreDetails.commentCount)] : undefined;

const NO_REVIEW = [null, null] as const;

/** What every event says about its product. */
const getProductParams = (product: Product) => ({
  productSku: product.sku,
  price: product.price,
  defaultPrice: product.originalPrice,
  isDiscount: product.discount > 0,
  isStock: product.active,
  isAlcohol: product.isAlcohol,
  isPrescription: product.isPrescriptionDrug,
  isPromo: product.labels.includes(EProductLabel.PROMO),
  isReviewed: Boolean(product.score),
  pricer: mapPriceTypeToPricer(product.priceType),
});

const joinLabels = ({labels}: Product) =>
  labels.length > 0 ? labels.join(',') : EProductDefaultAlgorithm.DEFAULT;

export const productAnalyticsMapper = (product: Product, algorithm?: readonly string[]) => ({
  ...getProductParams(product),
  algorithm:
    algorithm ??
    (product.labels.length > 0 ? product.labels.map(mapLabel) : [EProductDefaultAlgorithm.DEFAULT]),
  review: getReview(product) ?? NO_REVIEW,
});

/** Adds the position of the product in its list, counted from 1. */
export const indexedProductAnalyticsMapper = (product: Product, index: number) => ({
  ...productAnalyticsMapper(product),
  position: index + 1,
});

/** For events of the cart. */
export const makeProductAnalyticParams = (product: Product) => ({
  ...getProductParams(product),
  algorithm: EProductDefaultAlgorithm.DEFAULT,
  review: getReview(product),
  hasOlvaPrimeBadge: Boolean(product.badges?.length),
  isPlacehold: false,
  isPrimeUser: false,
});

export const baseProductMapper = (product: Product, index: number) => ({
  ...getProductParams(product),
  productName: product.name,
  hasImage: product.images.length > 0,
  imageUrl: product.images[0]?.previewUrl,
  index,
  algorithm: joinLabels(product),
  review: getReview(product) ?? [],
});

export const getProductViewedAnalyticParams = (product: Product) => ({
  ...getProductParams(product),
  productName: product.name,
  hasImage: product.images.length > 0,
  algorithm: joinLabels(product),
  review: getReview(product) ?? NO_REVIEW,
  hasOlvaPrimeBadge: product.badges?.some(isOlvaPrimeBadge) ?? false,
  cntStockForDiscount: product.stockDiscountProductCount ? product.stockDiscountProductLeft : undefined,
});

type ActionParams = {
  readonly source: string;
  /** Counted from 0. */
  readonly index?: number | undefined;
  readonly sourceIdentifier?: string | undefined;
};

/**
 * Parameters of "Product Added" and "Product Add Request Sent", if the product was added on its own screen.
 */
export const getProductOperationsAnalytics = <Params extends ActionParams>(
  product: Product,
  badgesState: BadgesData | null | undefined,
  {index, ...params}: Params,
  isFromMultiProductScreen: boolean,
  productCentricityFlag?: boolean,
) => {
  const place = {
    source: params.source,
    sourceType: EProductSourceType.ProductCard,
    sourceIdentifier: params.sourceIdentifier ?? '',
  };
  const isMulticard = Boolean(product.productGroups?.length);
  const {badges, badgesStatus} = getBadgeAnalytics(badgesState, product.sku);
  return {
    productAddedAnalyticParams: {
      ...params,
      badges,
      badgesStatus,
      ...place,
      sourceScreenName: undefined,
      position: (index ?? 0) + 1,
      productId: product.id,
      isFromMulticard: isMulticard && isFromMultiProductScreen,
      isMulticard,
      productCentricityFlag,
    },
    productAddRequestSentAnalyticParams: {...params, ...place, productSku: product.sku},
  };
};
