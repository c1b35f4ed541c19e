import * as z from '@lmco/core-schema';
import {FavoritesAppearanceSchema, FavoritesProductSchema} from '@lmco/smodule-favorites';

/** The stores nearby that sell a product, each with its offer. */
export const OffersResponseSchema = {
  key: 'Favorites/otherRetailers',
  shape: z.object({
    data: z.validItems(
      z.object({
        retailer: z.object({
          storeId: z.number(),
          name: z.string(),
          deliveryWindow: z.string(),
          appearance: FavoritesAppearanceSchema,
        }),
        offer: z.object({
          primary: z.boolean(),
          product: z.extend(FavoritesProductSchema, {
            isAdult: z.boolean(),
            isPrescriptionDrug: z.boolean(),
          }),
        }),
      }),
    ),
  }),
};
export type OffersResponse = z.infer<typeof OffersResponseSchema.shape>;
