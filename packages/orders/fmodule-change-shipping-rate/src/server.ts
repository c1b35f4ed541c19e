import * as z from '@lmco/core-schema';
import {DeliveryWindowDTOSchema} from '@lmco/smodule-current-order';
import type {Comparison} from './ids';

/** The fields of the order that are needed when this screen is opened by a link. */
export const ChangedOrderHttpSchema = {
  key: 'ChangedOrder',
  shape: z.object({
    order: z.object({
      /** A promo code applies to the whole order. */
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

/** The current delivery time of the shipment. */
export const ShipmentBoundsHttpSchema = {
  key: 'ShipmentBounds',
  shape: z.object({deliveryBounds: z.nullish(z.object({startsAt: z.string(), endsAt: z.string()}))}),
};
export type ShipmentBoundsAnswer = z.infer<typeof ShipmentBoundsHttpSchema.shape>;

/** In roubles. `diff` is how much more the new time slot costs. */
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
