import * as z from '@lmco/core-schema';
import {FacetSchema} from '@lmco/smodule-product-facets';

/** A page of products, of which only the numbers are of interest. */
export const CountHttpSchema = {
  key: 'ProductsFilters',
  shape: z.object({
    facets: z.catch(z.whatFits(FacetSchema), []),
    /** Selections name the number in their own way. */
    meta: z.object({total: z.nullish(z.number()), productsTotalCount: z.nullish(z.number())}),
  }),
};
export type CountAnswer = z.infer<typeof CountHttpSchema.shape>;
