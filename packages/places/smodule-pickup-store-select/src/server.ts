import * as z from '@lmco/core-schema';

export const FoundGoodsHttpSchema = {
  key: 'GoodsOfPickupStore',
  shape: z.object({entities: z.whatFits(z.object({sku: z.string(), active: z.boolean()}))}),
};
export type FoundGoods = z.infer<typeof FoundGoodsHttpSchema.shape>;
