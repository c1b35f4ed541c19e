import * as z from '@lmco/core-schema';
import {endpoint} from '@lmco/smodule-http';
import {PaymentToolSchema} from '@lmco/smodule-payments';

/** In roubles. Without a debt, the amount is 0 and there is no shipment. */
export const DebtHttpSchema = {
  key: 'UserDebt',
  shape: z.object({debtAmount: z.number(), shipmentNumber: z.nullish(z.string())}),
};
export type DebtAnswer = z.infer<typeof DebtHttpSchema.shape>;

/** The order that wasn't paid in full, and the cards that can pay the rest. */
export const DebtInfoHttpSchema = {
  key: 'UserDebtInfo',
  shape: z.object({
    debtInfo: z.object({
      orderNumber: z.string(),
      shopName: z.string(),
      deliveredAt: z.string(),
      paymentTools: z.validItems(PaymentToolSchema),
    }),
  }),
};
export type DebtInfoAnswer = z.infer<typeof DebtInfoHttpSchema.shape>;
export type DebtInfo = DebtInfoAnswer['debtInfo'];

export const DebtPaymentHttpSchema = {
  key: 'UserDebtPayment',
  shape: z.object({
    state: z.enum(['done', 'refused', 'in_progress', 'needs_confirmation']),
    /** The URL where the bank asks for its code. */
    confirmationUrl: z.nullish(z.string()),
  }),
};
export type DebtPaymentAnswer = z.infer<typeof DebtPaymentHttpSchema.shape>;

export const debtInfoPath = (shipmentNumber: string) => endpoint`user_debts/${{shipmentNumber}}`;
export const debtPaymentPath = (shipmentNumber: string) => endpoint`user_debts/${{shipmentNumber}}/payment`;
