import * as z from '@lmco/core-schema';

/** The goods of an order that differ at another address. */
export const OffersDifferenceHttpSchema = {
  key: 'OffersDifference',
  shape: z.array(
    z.object({
      id: z.union([z.string(), z.number()]),
      reasonLoss: z.string(),
      /** There, if it is sold there at all. */
      price: z.nullish(z.number()),
    }),
  ),
};

export type OfferDifference = z.infer<typeof OffersDifferenceHttpSchema.shape>[number];
