import * as z from '@lmco/core-schema';
import {StoreDTOSchema} from '@lmco/smodule-stores';

export const PointStoresHttpSchema = {
  key: 'PickupPointShops',
  shape: z.object({stores: z.validItems(StoreDTOSchema)}),
};
export type PointStoresAnswer = z.infer<typeof PointStoresHttpSchema.shape>;
