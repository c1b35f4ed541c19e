import * as z from '@lmco/core-schema';
import {RetailerAppearanceSchema} from '@lmco/smodule-stores';

const NearestStoreSchema = z.object({
  id: z.number(),
  distance: z.nullish(z.number()),
  location: z.nullish(z.object({fullAddress: z.string()})),
});

const NearestRetailerSchema = z.object({
  id: z.number(),
  name: z.string(),
  appearance: z.nullish(RetailerAppearanceSchema),
  /** How many places to collect from it has there. */
  storesCount: z.number(),
  /** Metres to the nearest of them. */
  distance: z.nullish(z.number()),
  hasPickupPoint: z.optional(z.boolean()),
  /** The nearest one, where it was asked for, and always an only one. */
  store: z.nullish(NearestStoreSchema),
});
export type NearestRetailer = z.infer<typeof NearestRetailerSchema>;

const PickupLabelSchema = z.object({uuid: z.string(), code: z.string(), title: z.optional(z.string())});
export type PickupLabel = z.infer<typeof PickupLabelSchema>;

export const NearestRetailersHttpSchema = {
  key: 'NearestPickupRetailers',
  shape: z.object({
    retailers: z.whatFits(NearestRetailerSchema),
    labels: z.optional(z.whatFits(PickupLabelSchema)),
  }),
};
export type NearestRetailersAnswer = z.infer<typeof NearestRetailersHttpSchema.shape>;
