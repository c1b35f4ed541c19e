import * as z from '@lmco/core-schema';
import {CreditCardSchema} from '@lmco/smodule-payments';

export const CreateCardHttpResponseSchema = {
  key: 'CreateCard',
  shape: z.object({
    creditCardAuthorization: z.object({
      transactionNumber: z.nullish(z.string()),
      creditCard: CreditCardSchema,
    }),
  }),
};
export type CreateCardAnswer = z.infer<typeof CreateCardHttpResponseSchema.shape>;
