import {ExtendedItemDTOSchema} from '@lmco/cart-service';
import * as z from '@lmco/core-schema';

const text = z.nullish(z.string());

/** The result of each entry, in their order: a line of the cart, or a message for the customer. */
export const BatchHttpSchema = {
  key: 'BusinessLunchBatch',
  shape: z.object({
    data: z.object({
      items: z.array(
        z.object({
          result: z.string(),
          payload: z.nullish(z.extend(z.partial(ExtendedItemDTOSchema), {title: text, detail: text})),
        }),
      ),
    }),
  }),
};
export type BatchAnswer = z.infer<typeof BatchHttpSchema.shape>;
