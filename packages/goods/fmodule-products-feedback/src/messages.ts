import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {CanPostFeedback} from '@lmco/fmodule-product-feedback';
import type {HttpAnswer} from '@lmco/smodule-http';

/** Names a product by its offer. */
export type OfItem = {readonly id: string};

export const msgs = m.messages({
  rate: m.payload<OfItem & {readonly score: number}>(),
  leaveReview: m.payload<OfItem>(),
  productPress: m.payload<OfItem>(),
  /** By the customer's finger. */
  scroll: m.payload<{readonly index: number}>(),
  toggleToThanks: m.payload<OfItem>(),
  toggleToReview: m.payload<OfItem>(),
  autoScroll: m.payload<OfItem>(),
  rateSent: m.payload<HttpAnswer<unknown, OfItem>>(),
  /** The page of a product that was opened here tells whether it can still be reviewed. */
  canPostFeedbackUpdated: m.payload<CanPostFeedback & {readonly productId: string | number}>(),
});
export type Msg = MessageOf<typeof msgs>;
