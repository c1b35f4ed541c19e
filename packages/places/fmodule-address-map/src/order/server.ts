import * as z from '@lmco/core-schema';

const amount = z.nullish(z.number());

/** The fields of the restaurants response that are used here. */
export const RestaurantsHttpSchema = {
  key: 'RestaurantsAtAddress',
  shape: z.object({
    restaurants: z.validItems(
      z.object({
        retailer: z.object({id: z.union([z.string(), z.number()])}),
        minimumOrderAmount: amount,
        minOrderAmount: amount,
      }),
    ),
  }),
};
export type RestaurantsAnswer = z.infer<typeof RestaurantsHttpSchema.shape>;

export const AvailabilityHttpSchema = {
  key: 'DeliveryAvailability',
  shape: z.object({data: z.validItems(z.object({addressUuid: z.string(), available: z.boolean()}))}),
};
export type AvailabilityAnswer = z.infer<typeof AvailabilityHttpSchema.shape>;

/** The address that was checked. */
export type CheckedAddress = {readonly addressKey: string};
