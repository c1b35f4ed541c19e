import * as z from '@lmco/core-schema';
import {endpoint} from '@lmco/smodule-http';

/**
 * The state of an order. The server defines the possible values. This module only checks whether they change.
 */
const OrderState = z.string();

export const OrderStateResponceSchema = z.object({
  data: z.object({
    order: z.object({state: OrderState}),
    /** Seconds until the next request makes sense, or 0 if the order won't change any more. */
    ttl: z.number(),
  }),
});
export type OrderStateAnswer = z.infer<typeof OrderStateResponceSchema>;

export const OrderStateResponseHttpSchema = {key: 'OrderState', shape: OrderStateResponceSchema};

export const orderStatePath = (orderNumber: string) => endpoint`orders/${{orderNumber}}/state`;
