import * as z from '@lmco/core-schema';
import {DeliveryWindowDTOSchema} from '@lmco/smodule-current-order';
import type {Comparison} from './ids';

/** What a change needs to know of the order that a link names. */
export const ChangedOrderHttpSchema = {
  key: 'ChangedOrder',
  shape: z.object({
    order: z.object({
      /** A code counts for the order as a whole. */
      promotionCodes: z.nullish(z.array(z.unknown())),
      shipments: z.array(
        z.object({
          number: z.string(),
          deliveryWindow: z.nullish(DeliveryWindowDTOSchema),
          deliveryCost: z.nullish(z.number()),
          promotions: z.nullish(z.array(z.unknown())),
        }),
      ),
    }),
  }),
};
export type ChangedOrderAnswer = z.infer<typeof ChangedOrderHttpSchema.shape>;

/** When the shipment comes by now. */
export const ShipmentBoundsHttpSchema = {
  key: 'ShipmentBounds',
  shape: z.object({deliveryBounds: z.nullish(z.object({startsAt: z.string(), endsAt: z.string()}))}),
};
export type ShipmentBoundsAnswer = z.infer<typeof ShipmentBoundsHttpSchema.shape>;

/** Roubles; `diff` is what the new hour costs more. */
export const CompareShippingRatesHttpSchema = {
  key: 'CompareShippingRates',
  shape: z.object({diff: z.number(), oldPrice: z.number(), newPrice: z.number()}),
};
export type CompareShippingRatesAnswer = z.infer<typeof CompareShippingRatesHttpSchema.shape>;

export const convertCompareShippingRatesResponse = ({
  diff,
  oldPrice,
  newPrice,
}: CompareShippingRatesAnswer): Comparison => ({diff, oldPrice, newPrice});
