import * as z from '@lmco/core-schema';
import {ProductDTOSchema, PromoBadgeDTOSchema} from '@lmco/smodule-products';

export const ProductHttpSchema = {
  key: 'MultiProduct',
  shape: z.object({
    product: ProductDTOSchema,
    promoBadges: z.catch(z.array(PromoBadgeDTOSchema), []),
  }),
};
export type ProductAnswer = z.infer<typeof ProductHttpSchema.shape>;
