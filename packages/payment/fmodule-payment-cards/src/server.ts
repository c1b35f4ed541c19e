import * as z from '@lmco/core-schema';
import {CreditCardSchema} from '@lmco/smodule-payments';

export const CreditCardsHttpSchema = {
  key: 'CreditCards',
  shape: z.object({creditCards: z.validItems(CreditCardSchema)}),
};
export type CreditCardsAnswer = z.infer<typeof CreditCardsHttpSchema.shape>;
