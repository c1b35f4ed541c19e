import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {CanPostFeedback} from '@lmco/fmodule-product-feedback';
import type {HttpAnswer} from '@lmco/smodule-http';

/** Identifies a product by the id of its offer. */
export type ItemId = {readonly id: string};

export type SentRating = ItemId & {
  /** The response to the first request was lost. */
  readonly isRetry?: boolean;
};

export const msgs = m.messages({
  rate: m.payload<ItemId & {readonly score: number}>(),
  leaveReview: m.payload<ItemId>(),
  productPress: m.payload<ItemId>(),
  /** The customer has swiped. */
  scroll: m.payload<{readonly index: number}>(),
  toggleToThanks: m.payload<ItemId>(),
  toggleToReview: m.payload<ItemId>(),
  autoScroll: m.payload<ItemId>(),
  rateSent: m.payload<HttpAnswer<unknown, SentRating>>(),
  /** A product screen that was opened from here reports whether the product can still be reviewed. */
  canPostFeedbackUpdated: m.payload<CanPostFeedback & {readonly productId: string | number}>(),
});
export type Msg = MessageOf<typeof msgs>;
