import {parseJSON} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {isTemporaryFailure} from '@lmco/smodule-http';
import type {MergeError} from './state';

const number = z.nullish(z.number());

/** The order after the products were added. Amounts are in roubles and grams. */
export const AddedToOrderHttpSchema = {
  key: 'AddedToOrder',
  shape: z.object({
    order: z.object({
      number: z.string(),
      total: z.number(),
      itemCount: number,
      totalWeight: number,
      shipments: z.catch(z.array(z.object({number: z.string()})), []),
    }),
  }),
};
export type AddedToOrder = z.infer<typeof AddedToOrderHttpSchema.shape>;

/** Reasons why products can't be added to a placed order. */
export const EErrorAdditionalMerge = {
  SHIPMENT_STATE: 'shipment_state',
  ALCOHOL: 'alcohol',
  OUT_OF_STOCK: 'out_of_stock',
  OVERWEIGHT: 'overweight',
  PAYMENT: 'payment',
  PAYER: 'payer',
  ADDRESS: 'address',
  CART_CHANGED: 'cart_changed',
  PRICE_CHANGED: 'price_changed',
  UNKNOWN: 'unknown',
} as const;

type FailedBody = {readonly errors?: Readonly<Record<string, unknown>> | null} | null;

type Failure = {readonly status?: number; readonly body?: string | undefined};

/**
 * Returns why the server refuses. If the text is empty, it is unknown whether the products are in the order,
 * whatever else the response says.
 */
export const getErrorMergeAdditionalOrder = ({status = 0, body = ''}: Failure): MergeError => {
  const json = parseJSON(body);
  if (isTemporaryFailure(status) || !json.ok) return {type: EErrorAdditionalMerge.UNKNOWN, text: ''};
  const [type, text] = Object.entries((json.success as FailedBody)?.errors ?? {})[0] ?? [];
  return {type, text: typeof text === 'string' ? text : ''};
};
