import type {Effects} from '@lmco/core-runtime';
import {EReviewRenderedSourceType, publicAnalyticsApi} from '@lmco/smodule-analytics';
import type {Product} from '@lmco/smodule-products';
import type {ProductFeedbackBlockPlace} from './ids';
import type {SeenReview} from './messages';
import type {FeedbackEnv} from './part';
import type {EProductFeedbackSortingType, ProductFeedback} from './server';
import type {CreateFeedbackState} from './state';

type Track = (event: {readonly eventName: string; readonly eventData: Params}) => Effects;
type Params = Readonly<Record<string, unknown>>;

/** Creates the review events for any analytics client. */
export const feedbackProductCreator = ({trackEvent}: {readonly trackEvent: Track}) => {
  const event = (eventName: string) => (eventData: Params) => trackEvent({eventName, eventData});
  return {
    reviewRendered: event('Review Rendered'),
    makeReviewClicked: event('Make Review Clicked'),
    reviewMade: event('Review Made'),
    reviewModalClosed: event('Review Modal Closed'),
    reviewModalViewed: event('Review Modal Viewed'),
    productReviewsSortInitiated: event('Product Reviews Sort Initiated'),
    productReviewsSorted: event('Product Reviews Sorted'),
  };
};
const events = feedbackProductCreator(publicAnalyticsApi);

type Place = ProductFeedbackBlockPlace | null;
type PromoId = number | string | undefined;

const placeNames: Record<ProductFeedbackBlockPlace, string> = {
  AllReviews: EReviewRenderedSourceType.AllReviews,
  ProductCardTop: 'product_card_top',
  ProductCardBottom: 'product_card_bottom',
  PromoAdsCreative: 'promo_ads_creative',
};

/** Where the form was opened. The carousel and ads take priority over the place on the screen. */
export const getSourceType = (
  promoId: PromoId,
  place: Place,
  isFromCarouselProduct: boolean,
  isFromCarousel: boolean,
): string => {
  if (isFromCarousel) return 'reviews_carousel';
  if (isFromCarouselProduct) return 'reviews_carousel_product';
  if (promoId !== undefined && place === 'PromoAdsCreative') return placeNames.PromoAdsCreative;
  return place === null ? '' : placeNames[place];
};

const describeForm = ({flags}: FeedbackEnv, form: CreateFeedbackState): Params => ({
  retailerId: flags.retailerId,
  storeId: flags.storeId,
  sourceIdentifier: flags.product.sku,
  isSourceReviewed: (flags.product.scoreDetails?.commentCount ?? 0) > 0,
  sourceType: getSourceType(
    flags.promoId,
    form.place,
    form.isProductCardOpenedFromProductsFeedbackCarousel,
    form.isFormOpenedDirectlyFromCarousel,
  ),
});

export const trackFormViewed = (env: FeedbackEnv, form: CreateFeedbackState): Effects =>
  events.reviewModalViewed({...describeForm(env, form), promoId: env.flags.promoId});
export const trackFormClosed = (env: FeedbackEnv, form: CreateFeedbackState): Effects => {
  const {promoId} = env.flags;
  return events.reviewModalClosed({...describeForm(env, form), ...(promoId ? {promoId} : {})});
};
export const trackReviewMade = (
  env: FeedbackEnv,
  form: CreateFeedbackState,
  review: {readonly reviewId: string; readonly score: number; readonly hasText: boolean},
): Effects => events.reviewMade({...describeForm(env, form), ...review});

export const makeCreateReviewClickedTrackEventEffect = (
  place: ProductFeedbackBlockPlace,
  {sku, scoreDetails}: Product,
  promoId: PromoId,
): Effects =>
  events.makeReviewClicked({
    sourceType: placeNames[place],
    sourceIdentifier: sku,
    isSourceReviewed: (scoreDetails?.commentCount ?? 0) > 0,
    promoId,
  });

/** Reports that the customer's own review became visible. */
export const makeReviewRenderedTrackEventEffect = (
  place: ProductFeedbackBlockPlace,
  {id, score}: ProductFeedback,
  {sku}: Product,
  isMulticard: boolean,
  isSpgProductStack: boolean,
): Effects =>
  events.reviewRendered({
    sourceIdentifier: sku,
    sourceType: placeNames[place],
    isMulticard,
    isSpgProductStack,
    score,
    position: 0,
    reviewId: id,
  });

export const makeReviewRenderedEffect = (sku: string, seen: SeenReview): Effects =>
  events.reviewRendered({
    sourceIdentifier: sku,
    sourceType: EReviewRenderedSourceType.AllReviews,
    isMulticard: seen.isMulticard,
    score: seen.score,
    position: seen.position,
    reviewId: seen.reviewId,
  });
export const makeProductReviewsSortInitiatedEffect = (sku: string, nReviews: number): Effects =>
  events.productReviewsSortInitiated({nReviews, sourceIdentifier: sku});
export const makeReviewSortedEffect = (
  sku: string,
  sortingType: EProductFeedbackSortingType,
  nReviews: number,
): Effects => events.productReviewsSorted({sortingType, nReviews, sourceIdentifier: sku});
