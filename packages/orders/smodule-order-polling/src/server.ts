import * as z from '@lmco/core-schema';
import {endpoint} from '@lmco/smodule-http';

/** How far an order is. What it can be is the service's matter: here it counts only that it changes. */
const OrderState = z.string();

export const OrderStateResponceSchema = z.object({
  data: z.object({
    order: z.object({state: OrderState}),
    /** Seconds until it is worth asking again; 0 once nothing more happens to the order. */
    ttl: z.number(),
  }),
});
export type OrderStateAnswer = z.infer<typeof OrderStateResponceSchema>;

export const OrderStateResponseHttpSchema = {key: 'OrderState', shape: OrderStateResponceSchema};

export const orderStatePath = (orderNumber: string) => endpoint`orders/${{orderNumber}}/state`;
