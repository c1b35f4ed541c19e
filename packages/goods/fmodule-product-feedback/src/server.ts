import * as z from '@lmco/core-schema';
import {MetaSchema as PagesSchema} from '@lmco/core-utils';

export const EFeedbackStatus = {ON_REVIEW: 'on-review', BLOCKED: 'blocked', APPROVED: 'approved'} as const;

export const EProductFeedbackSortingType = {
  CREATED_DESC: 'created_desc',
  RATING_DESC: 'rating_desc',
  RATING_ASC: 'rating_asc',
} as const;
export type EProductFeedbackSortingType =
  (typeof EProductFeedbackSortingType)[keyof typeof EProductFeedbackSortingType];

export const EProductFeedbackSortingOrder = {ASC: 'asc', DESC: 'desc'} as const;

export const EReasonsFeedbacksUnability = {
  NOT_PURCHASED: 'not-purchased',
  FEEDBACK_ALREADY_EXISTS: 'feedback-already-exists',
  SOMETHING_WENT_WRONG: 'something-went-wrong',
} as const;
export type EReasonsFeedbacksUnability =
  (typeof EReasonsFeedbacksUnability)[keyof typeof EReasonsFeedbacksUnability];

export const ProductFeedbackSchema = z.object({
  id: z.string(),
  source: z.nullable(z.string()),
  isMine: z.boolean(),
  canDelete: z.boolean(),
  score: z.number(),
  pros: z.nullish(z.string()),
  cons: z.nullish(z.string()),
  text: z.string(),
  status: z.enum(EFeedbackStatus),
  createdAt: z.string(),
  username: z.string(),
});
export type ProductFeedback = z.infer<typeof ProductFeedbackSchema>;

const SortOptionSchema = z.object({
  key: z.enum(EProductFeedbackSortingType),
  name: z.string(),
  order: z.enum(EProductFeedbackSortingOrder),
  active: z.boolean(),
});

export const MetaSchema = z.object({...PagesSchema.shape, otherFeedbacksCount: z.number()});

export const FeedbacksListResponseSchema = z.object({
  feedbacks: z.validItems(ProductFeedbackSchema),
  sort: z.catch(z.validItems(SortOptionSchema), []),
  meta: MetaSchema,
});
export type FeedbacksPage = z.infer<typeof FeedbacksListResponseSchema>;
export const FeedbacksListHttpSchema = {key: 'fmodule-product-feedback', shape: FeedbacksListResponseSchema};

export const CanPostFeedbackHttpSchema = {
  key: 'CanPostFeedback',
  shape: z.object({
    data: z.object({
      canPostFeedback: z.boolean(),
      // A reason that this version of the app doesn't know is dropped, because the rest of the response still
      // counts.
      reason: z.optional(z.catch(z.optional(z.enum(EReasonsFeedbacksUnability)), undefined)),
      hasScore: z.optional(z.boolean()),
    }),
  }),
};
export type CanPostFeedbackAnswer = z.infer<typeof CanPostFeedbackHttpSchema.shape>;
export type CanPostFeedback = CanPostFeedbackAnswer['data'];

export const ActualFeedbackHttpSchema = {
  key: 'ActualFeedback',
  shape: z.nullish(z.object({feedback: z.nullish(ProductFeedbackSchema)})),
};
export type ActualFeedbackAnswer = z.infer<typeof ActualFeedbackHttpSchema.shape>;

export const FeedbackCreatedResponseSchema = z.object({id: z.string(), onModeration: z.boolean()});
export type FeedbackCreated = z.infer<typeof FeedbackCreatedResponseSchema>;
export const FeedbackCreatedHttpSchema = {key: 'CreateFeedback', shape: FeedbackCreatedResponseSchema};
