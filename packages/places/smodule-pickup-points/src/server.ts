import * as z from '@lmco/core-schema';

const PickupPointSchema = z.object({
  uuid: z.string(),
  /** Id of the store that is selected for this pickup point. */
  id: z.string(),
  storeId: z.nullable(z.string()),
  retailerId: z.string(),
  /** Distance to the store, in metres. */
  distance: z.int(),
});
export type PickupPoint = z.infer<typeof PickupPointSchema>;

export const PickupPointsSchema = z.object({data: z.validItems(PickupPointSchema)});
export const PickupPointsHttpSchema = {key: 'PickupPointStoresInfo', shape: PickupPointsSchema};
export type PickupPointsAnswer = z.infer<typeof PickupPointsSchema>;
