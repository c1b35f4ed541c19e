import * as z from '@lmco/core-schema';
import {ProductDTOSchema} from '@lmco/smodule-products';

export const PreAssembledCartResponseSchema = z.object({
  data: z.object({
    /** `packs` is the proposed number of packs. */
    products: z.validItems(z.extend(ProductDTOSchema, {packs: z.optional(z.number())})),
  }),
});
export const PreAssembledCartHttpSchema = {
  key: 'PreAssembledCartResponse',
  shape: PreAssembledCartResponseSchema,
};
export type PreAssembledCartAnswer = z.infer<typeof PreAssembledCartResponseSchema>;

/** The result of each line. */
export const BatchHttpSchema = {
  key: 'preAssembledCartItems',
  shape: z.object({data: z.object({items: z.array(z.object({result: z.string()}))})}),
};
export type BatchAnswer = z.infer<typeof BatchHttpSchema.shape>;
