import * as z from '@lmco/core-schema';

export const FoundGoodsHttpSchema = {
  key: 'GoodsOfPickupStore',
  shape: z.object({entities: z.validItems(z.object({sku: z.string(), active: z.boolean()}))}),
};
export type FoundGoods = z.infer<typeof FoundGoodsHttpSchema.shape>;
