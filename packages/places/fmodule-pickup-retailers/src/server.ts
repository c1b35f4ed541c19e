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
  /** Number of its stores with pickup in this area. */
  storesCount: z.number(),
  /** Distance to the nearest one, in metres. */
  distance: z.nullish(z.number()),
  hasPickupPoint: z.ignoreIfInvalid(z.optional(z.boolean())),
  /** The nearest store. Included if requested, or if the retailer has only one. */
  store: z.nullish(NearestStoreSchema),
});
export type NearestRetailer = z.infer<typeof NearestRetailerSchema>;

const PickupLabelSchema = z.object({uuid: z.string(), code: z.string(), title: z.optional(z.string())});
export type PickupLabel = z.infer<typeof PickupLabelSchema>;

export const NearestRetailersHttpSchema = {
  key: 'NearestPickupRetailers',
  shape: z.object({
    retailers: z.validItems(NearestRetailerSchema),
    labels: z.optional(z.validItems(PickupLabelSchema)),
  }),
};
export type NearestRetailersAnswer = z.infer<typeof NearestRetailersHttpSchema.shape>;
