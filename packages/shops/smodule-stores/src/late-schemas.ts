import * as z from '@lmco/core-schema';
import {AgreementSchema, RetailerAppearanceSchema} from './server';

// Schemas that the first screen doesn't need. In `server.ts`, they would load with it.

const text = z.nullish(z.string());

/** Retailer of a shipment. An order contains more about it than a list of stores. */
export const ShipmentRetailerSchema = z.object({
  id: z.number(),
  name: z.string(),
  color: z.string(),
  slug: z.string(),
  contractType: z.optional(z.enum(['agent', 'agent_with_discount', 'sell_purchase', 'agent_retailer'])),
  available: z.boolean(),
  environment: z.nullish(z.string()),
  appearance: z.nullable(RetailerAppearanceSchema),
  retailerAgreement: z.nullish(AgreementSchema),
});

/** A next delivery in the format of the delivery terms. */
export const nextDeliverySchema = z.object({
  kind: z.catch(z.enum(['PICKUP', 'COURIER', 'EXPRESS_DELIVERY', 'ON_DEMAND']), 'COURIER'),
  startsAt: z.string(),
  endsAt: z.string(),
  estimateMinutesMin: z.number(),
  estimateMinutesMax: z.number(),
  deliveryForecastText: z.optional(z.string()),
  maxWeightText: z.optional(z.string()),
});

/** Store of a shipment, as a completed order contains it. */
export const StoreOrderInfoSchema = z.object({
  id: z.number(),
  uuid: z.optional(z.string()),
  name: text,
  location: z.nullish(z.object({fullAddress: z.string(), city: text})),
});
