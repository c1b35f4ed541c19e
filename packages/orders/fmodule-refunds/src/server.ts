import type {Result} from '@lmco/core-runtime';
import {makeErrRes} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {MetaSchema} from '@lmco/core-utils';
import type {HttpAnswer} from '@lmco/smodule-http';
import {readAnswer} from '@lmco/smodule-http';

export const RefundCode = {
  WAIT: 'WAIT',
  /** The customer has to return the product first. */
  NEED_RETURN: 'NEED_RETURN',
  REVIEW: 'REVIEW',
  ACCEPTED: 'ACCEPTED',
  DECLINED: 'DECLINED',
} as const;

const text = z.nullable(z.string());

const StateSchema = z.object({code: z.enum(RefundCode), name: z.string(), description: z.string()});
export type RefundStatus = z.infer<typeof StateSchema>;

const TotalsSchema = z.object({
  itemsCount: z.number(),
  weightG: z.number(),
  /** Roubles. */
  cashToRefund: z.number(),
  promoToRefund: z.optional(z.number()),
  bonusesToRefund: z.optional(z.number()),
});
export type RefundTotals = z.infer<typeof TotalsSchema>;

const LineItemSchema = z.object({
  uuid: z.string(),
  name: z.string(),
  packs: z.number(),
  /** As in the product itself. Only products that are sold by weight need them. */
  priceType: z.optional(z.string()),
  gramsPerUnit: z.ignoreIfInvalid(z.optional(z.number())),
  productImageUrl: text,
  retailerImageUrl: text,
});
export type RefundLineItem = z.infer<typeof LineItemSchema>;

const PhotoSchema = z.object({miniUrl: text});
export type RefundPhoto = z.infer<typeof PhotoSchema>;

const RefundSchema = z.object({
  id: z.string(),
  shipmentNumber: z.string(),
  /** The short number that the order screen shows. */
  visibleNumber: z.optional(z.string()),
  orderNumber: z.string(),
  createdAt: z.string(),
  state: StateSchema,
  lineItemToRefund: LineItemSchema,
  requestedTotals: TotalsSchema,
  /** Set once the store has decided. */
  approvedTotals: z.mustBeValid(z.optional(TotalsSchema)),
  details: z.object({
    storeComment: text,
    storeAddress: text,
    userComment: text,
    reason: text,
    userAttachedImages: z.array(PhotoSchema),
  }),
});
export type Refund = z.infer<typeof RefundSchema>;

/** Returns the order number that the customer knows. */
export const getOrderNumber = ({visibleNumber, shipmentNumber}: Refund): string =>
  visibleNumber || shipmentNumber;

export const RefundsListResponseSchema = z.object({
  meta: z.nullable(MetaSchema),
  reviews: z.validItems(RefundSchema),
});
export type RefundsAnswer = z.infer<typeof RefundsListResponseSchema>;

export const RefundsHttpSchema = {key: 'Refunds', shape: RefundsListResponseSchema};

export const extractRefundsResult = (answer: HttpAnswer<RefundsAnswer, string>): Result<RefundsAnswer> => {
  if (!answer.ok) return answer;
  const read = readAnswer(answer);
  return read.ok ? read : makeErrRes(new Error('Something went wrong'));
};
