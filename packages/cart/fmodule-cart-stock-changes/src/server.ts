import * as z from '@lmco/core-schema';

/** The result of each line. */
export const FixedItemsHttpSchema = {
  key: 'fixedCartItems',
  shape: z.object({data: z.object({items: z.array(z.object({result: z.string()}))})}),
};
export type FixedItems = z.infer<typeof FixedItemsHttpSchema.shape>;
