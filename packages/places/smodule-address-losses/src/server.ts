import * as z from '@lmco/core-schema';

/** Products of an order that differ at another address. */
export const OffersDifferenceHttpSchema = {
  key: 'OffersDifference',
  shape: z.array(
    z.object({
      id: z.union([z.string(), z.number()]),
      reasonLoss: z.string(),
      /** The price at the new address, if the product is sold there. */
      price: z.nullish(z.number()),
    }),
  ),
};

export type OfferDifference = z.infer<typeof OffersDifferenceHttpSchema.shape>[number];
