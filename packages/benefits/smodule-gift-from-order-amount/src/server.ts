import * as z from '@lmco/core-schema';
import {ProductDTOSchema, PromoBadgeDTOSchema} from '@lmco/smodule-products';

export const GiftHttpSchema = {
  key: 'GiftProduct',
  shape: z.object({
    product: ProductDTOSchema,
    promoBadges: z.catch(z.array(PromoBadgeDTOSchema), []),
  }),
};
export type GiftAnswer = z.infer<typeof GiftHttpSchema.shape>;
