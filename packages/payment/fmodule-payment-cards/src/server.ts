import * as z from '@lmco/core-schema';
import {CreditCardSchema} from '@lmco/smodule-payments';

export const CreditCardsHttpSchema = {
  key: 'CreditCards',
  shape: z.object({creditCards: z.whatFits(CreditCardSchema)}),
};
export type CreditCardsAnswer = z.infer<typeof CreditCardsHttpSchema.shape>;
