import * as z from '@lmco/core-schema';
import {MetaSchema} from '@lmco/core-utils';
import type {RestaurantResponseHttpSchema} from '@lmco/utils-restaurants';

const ReviewSchema = z.object({
  id: z.number(),
  ownComment: z.boolean(),
  rate: z.number(),
  firstName: z.string(),
  commentText: z.string(),
  createdAt: z.string(),
});
export type ReviewDTO = z.infer<typeof ReviewSchema>;

export const ReviewsListResponseSchema = z.object({
  meta: z.nullable(MetaSchema),
  reviews: z.validItems(ReviewSchema),
});
export type ReviewsPage = z.infer<typeof ReviewsListResponseSchema>;
export type RestaurantAnswer = z.infer<typeof RestaurantResponseHttpSchema.shape>;
export const ReviewsListHttpSchema = {key: 'RetailerReviews', shape: ReviewsListResponseSchema};
