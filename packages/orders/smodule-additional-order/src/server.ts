import * as z from '@lmco/core-schema';

const number = z.nullish(z.number());

/** The order as it is with the goods that were added. Roubles and grams. */
export const AddedToOrderHttpSchema = {
  key: 'AddedToOrder',
  shape: z.object({
    order: z.object({
      number: z.string(),
      total: z.number(),
      itemCount: number,
      totalWeight: number,
      shipments: z.catch(z.array(z.object({number: z.string()})), []),
    }),
  }),
};
export type AddedToOrder = z.infer<typeof AddedToOrderHttpSchema.shape>;
