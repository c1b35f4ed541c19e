import type {Effects} from '@lmco/core-runtime';
import type {CurrentOrder} from '@lmco/smodule-current-order';
import type {PaymentTool} from '@lmco/smodule-payments';
import type {CheckoutEnv} from '../checkout/env';

export type Payment = {
  readonly env: CheckoutEnv;
  readonly order: CurrentOrder;
  readonly tool: PaymentTool | null;
};

/**
 * Payments that the customer has to finish in the app or at the bank, by the kind of the tool. Each ends with the
 * checkout's message `paymentFinished`.
 */
// Awaits its feature: smodule-olva-pay ("direct_pay_v2"), fmodule-3d-secure ("credit_card"), fmodule-bnpl-wait-for-push
// ("direct_bnpl", "tinkoff_dolyame").
const WAYS: Readonly<Record<string, (payment: Payment) => Effects>> = {};

/** Nothing when this app doesn't know the way. */
export const startPayment = (payment: Payment): Effects | undefined =>
  WAYS[payment.tool?.kind ?? '']?.(payment);
