import type {Effects} from '@lmco/core-runtime';
import {stringifyJSON} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {makeDeleteItemEffect, makeSetItemEffect} from '@lmco/core-storage';
import type {CurrentOrder} from '@lmco/smodule-current-order';
import {getFirstCurrentShipment} from '@lmco/smodule-current-order';

/** Phones end apps behind the bank's: the next start finds here what was being paid. */
export const UNFINISHED_PAYMENT_KEY = 'checkout/unfinishedPayment';

export const UnfinishedPaymentSchema = z.object({
  orderNumber: z.string(),
  storeId: z.optional(z.number()),
  toolId: z.optional(z.string()),
  begunAt: z.number(),
});
export type UnfinishedPayment = z.infer<typeof UnfinishedPaymentSchema>;

export const rememberPayment = (order: CurrentOrder, begunAt: number): Effects => {
  const payment: UnfinishedPayment = {
    orderNumber: order.number,
    storeId: getFirstCurrentShipment(order)?.storeId,
    toolId: order.paymentTool?.id,
    begunAt,
  };
  return makeSetItemEffect({key: UNFINISHED_PAYMENT_KEY, item: stringifyJSON(payment)});
};

export const forgetPayment = (): Effects => makeDeleteItemEffect({key: UNFINISHED_PAYMENT_KEY});
