import * as z from '@lmco/core-schema';
import {CurrentOrderDTOSchema} from '@lmco/smodule-current-order';
import {endpoint, HttpErrorImpl} from '@lmco/smodule-http';

/** The response may contain the new current order. It is optional, because that order is loaded anyway. */
export const RepeatOrderResponseHttpSchema = {
  key: 'RepeatOrder',
  shape: z.object({order: z.optional(CurrentOrderDTOSchema)}),
};
export type RepeatOrderAnswer = z.infer<typeof RepeatOrderResponseHttpSchema.shape>;

/** Reasons why a shipment can't be repeated. */
export const ERepeatOrderErrorType = {
  PICKUP_STORE_UNAVAILABLE: 'pickup_store_unavailable',
  DELIVERY_TO_ADDRESS_FROM_STORE_UNAVAILABLE: 'delivery_to_address_from_store_unavailable',
  RETAILER_UNAVAILABLE: 'retailer_unavailable',
  STORE_UNAVAILABLE: 'store_unavailable',
  ITEMS_UNAVAILABLE: 'items_unavailable',
} as const;

export const repeatPath = (shipmentNumber: string) => endpoint`shipments/${{shipmentNumber}}/repeat`;

const FailureSchema = z.object({errorMessages: z.array(z.object({type: z.nullish(z.string())}))});

export const readFailureType = (error: Error): string | undefined => {
  const failure = z.readJSON(FailureSchema, error instanceof HttpErrorImpl ? error.body : '');
  return failure?.errorMessages[0]?.type ?? undefined;
};
