import * as z from '@lmco/core-schema';

const PickupPointSchema = z.object({
  uuid: z.string(),
  /** The store that it counts as when it is selected. */
  id: z.string(),
  storeId: z.nullable(z.string()),
  retailerId: z.string(),
  /** Расстояние до магазина, в метрах. */
  distance: z.int(),
});
export type PickupPoint = z.infer<typeof PickupPointSchema>;

export const PickupPointsSchema = z.object({data: z.whatFits(PickupPointSchema)});
export const PickupPointsHttpSchema = {key: 'PickupPointStoresInfo', shape: PickupPointsSchema};
export type PickupPointsAnswer = z.infer<typeof PickupPointsSchema>;
