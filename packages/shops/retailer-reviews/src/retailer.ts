import type {RatingViewData, Restaurant} from '@lmco/utils-restaurants';
import type {ReviewedRetailer} from './ids';

export const toReviewedRetailer = (
  {retailer: {name, appearance}}: Restaurant,
  rating: RatingViewData | null,
): ReviewedRetailer => ({
  name,
  logoUrl: appearance?.logoImage,
  backgroundColor: appearance?.backgroundColor,
  rating: rating?.ratingValue ? {value: rating.ratingValue, reviewsCount: rating.reviewCount ?? 0} : null,
});
