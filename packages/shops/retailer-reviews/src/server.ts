import * as z from '@lmco/core-schema';
import {MetaSchema} from '@lmco/core-utils';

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
  reviews: z.whatFits(ReviewSchema),
});
export type ReviewsPage = z.infer<typeof ReviewsListResponseSchema>;
export const ReviewsListHttpSchema = {key: 'RetailerReviews', shape: ReviewsListResponseSchema};
