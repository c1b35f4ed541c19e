import * as z from '@lmco/core-schema';
import {FacetSchema} from '@lmco/smodule-product-facets';

/** A page of products, of which only the total and the facets are used. */
export const CountHttpSchema = {
  key: 'ProductsFilters',
  shape: z.object({
    facets: z.catch(z.validItems(FacetSchema), []),
    /** Product selections have another field for the total. */
    meta: z.object({total: z.nullish(z.number()), productsTotalCount: z.nullish(z.number())}),
  }),
};
export type CountAnswer = z.infer<typeof CountHttpSchema.shape>;
