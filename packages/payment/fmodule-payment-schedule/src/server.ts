import * as z from '@lmco/core-schema';
import {endpoint, withQuery} from '@lmco/smodule-http';
import type {Product} from '@lmco/smodule-products';
import type {Flags} from './ids';

/** A part of the price in roubles, and the day when it is due. */
export const paymentScheduleItemSchema = z.object({date: z.string(), amount: z.number()});
/** The first part is paid with the order. */
export const paymentScheduleResponseSchema = z.array(paymentScheduleItemSchema);
export type PaymentSchedule = z.infer<typeof paymentScheduleResponseSchema>;

export const PaymentScheduleHttpSchema = {key: 'PaymentSchedule', shape: paymentScheduleResponseSchema};

export const schedulePath = ({product: {sku, price}, storeId}: Flags & {readonly product: Product}) =>
  withQuery(endpoint`products/${{sku}}/payment_schedule`, {price, storeId});
