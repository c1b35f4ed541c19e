import type {Effects} from '@lmco/core-runtime';
import {parseJSON, stringifyJSON} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {makeDeleteItemEffect, makeSetItemEffect} from '@lmco/core-storage';
import {getOrderPayerId} from '@lmco/smodule-b2b-core';
import type {CurrentOrder, CurrentOrderDTO} from '@lmco/smodule-current-order';
import {getFirstCurrentShipment} from '@lmco/smodule-current-order';
import {describeGoods} from '../placing/shown';

/** Phones end apps behind the bank's, and people reload pages: the next start finds here what was being paid or placed. */
export const UNFINISHED_PAYMENT_KEY = 'checkout/unfinishedPayment';

export const UnfinishedPaymentSchema = z.object({
  orderNumber: z.string(),
  storeId: z.optional(z.number()),
  toolId: z.optional(z.string()),
  /** Roubles. */
  total: z.nullish(z.number()),
  /** What it is for, as `describeGoods` says it. */
  goods: z.optional(z.string()),
  /** The company whose money it is; nothing for the customer's own. */
  payerId: z.nullish(z.number()),
  begunAt: z.number(),
  /** Nobody had to say yes before the order. */
  needsNoBank: z.optional(z.boolean()),
  /** The order itself was on its way to the service. */
  isPlacing: z.optional(z.boolean()),
});
export type UnfinishedPayment = z.infer<typeof UnfinishedPaymentSchema>;

export const readPayment = (item: string | null | undefined): UnfinishedPayment | undefined => {
  const json = parseJSON(item ?? '');
  return json.ok ? z.safeParse(UnfinishedPaymentSchema, json.success).data : undefined;
};

export const describePayment = (order: CurrentOrder, begunAt: number): UnfinishedPayment => ({
  orderNumber: order.number,
  storeId: getFirstCurrentShipment(order)?.storeId,
  toolId: order.paymentTool?.id,
  total: order.total,
  goods: describeGoods(order),
  payerId: getOrderPayerId(order),
  begunAt,
});

/** The bank has said yes to this very payment, and nobody has made an order of it yet. */
export const isPaid = (
  payment: UnfinishedPayment,
  order: Pick<CurrentOrderDTO, 'state' | 'payment' | 'paymentTool'>,
): boolean =>
  !payment.needsNoBank &&
  order.state === 'cart' &&
  !order.payment?.isFinalizationNeeded &&
  order.paymentTool?.id === payment.toolId;

type Payable = Parameters<typeof describeGoods>[0] & Pick<CurrentOrder, 'total' | 'company'>;

/** Whether the order is still what was paid for: the same goods and sum, for the same payer. */
export const isPaymentFor = (payment: UnfinishedPayment, order: Payable): boolean =>
  order.total === payment.total &&
  describeGoods(order) === payment.goods &&
  getOrderPayerId(order) === (payment.payerId ?? null);

export const rememberPayment = (payment: UnfinishedPayment): Effects =>
  makeSetItemEffect({key: UNFINISHED_PAYMENT_KEY, item: stringifyJSON(payment)});

export const forgetPayment = (): Effects => makeDeleteItemEffect({key: UNFINISHED_PAYMENT_KEY});
