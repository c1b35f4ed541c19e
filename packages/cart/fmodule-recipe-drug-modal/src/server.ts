import * as z from '@lmco/core-schema';

// Only whether there are any decides.

export const PickupPlacesHttpSchema = {
  key: 'PharmacyPickupPlaces',
  shape: z.object({stores: z.array(z.unknown())}),
};
export type PickupPlaces = z.infer<typeof PickupPlacesHttpSchema.shape>;

export const PharmacyRetailersHttpSchema = {
  key: 'PharmacyRetailers',
  shape: z.object({retailers: z.array(z.object({id: z.number(), name: z.string()}))}),
};
export type PharmacyRetailers = z.infer<typeof PharmacyRetailersHttpSchema.shape>;
