import * as z from '@lmco/core-schema';
import {endpoint} from '@lmco/smodule-http';

/** The URL where the bank asks for its code. */
export const ConfirmationHttpSchema = {
  key: 'PaymentConfirmation',
  shape: z.object({confirmation: z.object({url: z.string()})}),
};
export type ConfirmationAnswer = z.infer<typeof ConfirmationHttpSchema.shape>;

export const confirmationPath = (orderNumber: string) => endpoint`orders/${{orderNumber}}/confirmation`;
