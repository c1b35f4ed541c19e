import type {Effects} from '@lmco/core-runtime';
import {stringifyJSON} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {makeDeleteItemEffect, makeSetItemEffect} from '@lmco/core-storage';
import type {CurrentOrder, CurrentOrderDTO} from '@lmco/smodule-current-order';
import {getFirstCurrentShipment} from '@lmco/smodule-current-order';

/** Phones end apps behind the bank's: the next start finds here what was being paid. */
export const UNFINISHED_PAYMENT_KEY = 'checkout/unfinishedPayment';

export const UnfinishedPaymentSchema = z.object({
  orderNumber: z.string(),
  storeId: z.optional(z.number()),
  toolId: z.optional(z.string()),
  /** Roubles. */
  total: z.nullish(z.number()),
  begunAt: z.number(),
});
export type UnfinishedPayment = z.infer<typeof UnfinishedPaymentSchema>;

export const describePayment = (order: CurrentOrder, begunAt: number): UnfinishedPayment => ({
  orderNumber: order.number,
  storeId: getFirstCurrentShipment(order)?.storeId,
  toolId: order.paymentTool?.id,
  total: order.total,
  begunAt,
});

/** The bank has said yes to this very payment, and nobody has made an order of it yet. */
export const isPaid = (payment: UnfinishedPayment, order: CurrentOrderDTO): boolean =>
  order.state === 'cart' && !order.payment?.isFinalizationNeeded && order.paymentTool?.id === payment.toolId;

export const rememberPayment = (payment: UnfinishedPayment): Effects =>
  makeSetItemEffect({key: UNFINISHED_PAYMENT_KEY, item: stringifyJSON(payment)});

export const forgetPayment = (): Effects => makeDeleteItemEffect({key: UNFINISHED_PAYMENT_KEY});
