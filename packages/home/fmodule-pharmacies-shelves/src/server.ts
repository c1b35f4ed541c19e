import * as z from '@lmco/core-schema';
import type {Point} from '@lmco/core-utils';
import {endpoint, withQuery} from '@lmco/smodule-http';
import {ProductDTOSchema} from '@lmco/smodule-products';

/** Products of pharmacies near an address. Each shelf has one kind of product. */
export const PharmacyGoodsHttpSchema = {
  key: 'PharmacyGoods',
  shape: z.object({
    shelves: z.validItems(
      z.object({
        id: z.string(),
        title: z.string(),
        /** The pharmacy that sells them. */
        store: z.object({id: z.number(), name: z.string()}),
        products: z.validItems(ProductDTOSchema),
      }),
    ),
  }),
};
export type PharmacyGoods = z.infer<typeof PharmacyGoodsHttpSchema.shape>;

export const getPharmacyGoodsPath = ({lat, lon}: Point) => withQuery(endpoint`pharmacy/shelves`, {lat, lon});
