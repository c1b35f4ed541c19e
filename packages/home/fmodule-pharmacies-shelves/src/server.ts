import * as z from '@lmco/core-schema';
import type {Point} from '@lmco/core-utils';
import {endpoint, withQuery} from '@lmco/smodule-http';
import {ProductDTOSchema} from '@lmco/smodule-products';

/** Goods that pharmacies near an address sell, a kind on each shelf. */
export const PharmacyGoodsHttpSchema = {
  key: 'PharmacyGoods',
  shape: z.object({
    shelves: z.whatFits(
      z.object({
        id: z.string(),
        title: z.string(),
        /** Who sells them. */
        store: z.object({id: z.number(), name: z.string()}),
        products: z.whatFits(ProductDTOSchema),
      }),
    ),
  }),
};
export type PharmacyGoods = z.infer<typeof PharmacyGoodsHttpSchema.shape>;

export const getPharmacyGoodsPath = ({lat, lon}: Point) => withQuery(endpoint`pharmacy/shelves`, {lat, lon});
