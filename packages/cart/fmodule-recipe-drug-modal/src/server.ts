import * as z from '@lmco/core-schema';

// Only used to check whether there are any results.

export const PickupPlacesHttpSchema = {
  key: 'PharmacyPickupPlaces',
  shape: z.object({stores: z.validItems(z.unknown())}),
};
export type PickupPlaces = z.infer<typeof PickupPlacesHttpSchema.shape>;

export const PharmacyRetailersHttpSchema = {
  key: 'PharmacyRetailers',
  shape: z.object({retailers: z.validItems(z.object({id: z.number(), name: z.string()}))}),
};
export type PharmacyRetailers = z.infer<typeof PharmacyRetailersHttpSchema.shape>;
