import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {CanPostFeedback} from '@lmco/fmodule-product-feedback';
import type {HttpAnswer} from '@lmco/smodule-http';

/** Identifies a product by the id of its offer. */
export type OfItem = {readonly id: string};

export const msgs = m.messages({
  rate: m.payload<OfItem & {readonly score: number}>(),
  leaveReview: m.payload<OfItem>(),
  productPress: m.payload<OfItem>(),
  /** The customer has swiped. */
  scroll: m.payload<{readonly index: number}>(),
  toggleToThanks: m.payload<OfItem>(),
  toggleToReview: m.payload<OfItem>(),
  autoScroll: m.payload<OfItem>(),
  rateSent: m.payload<HttpAnswer<unknown, OfItem>>(),
  /** A product screen that was opened from here reports whether the product can still be reviewed. */
  canPostFeedbackUpdated: m.payload<CanPostFeedback & {readonly productId: string | number}>(),
});
export type Msg = MessageOf<typeof msgs>;
