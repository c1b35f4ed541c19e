import * as z from '@lmco/core-schema';
import {endpoint} from '@lmco/smodule-http';

const text = z._default(z.string(), '');
const number = z.ignoreIfInvalid(z.nullish(z.number()));

/** The links to the bank's app, and the invoice that its SDK needs. One link is enough to pay. */
export const OlvaPayVerifyResponseSchema = z.object({
  deepLink: text,
  deepLinks: z._default(z.validItems(z.string()), []),
  merchantLogin: text,
  orderId: text,
  bankInvoiceId: text,
  callSdk: z._default(z.boolean(), false),
});
export type OlvaPayVerifyAnswer = z.infer<typeof OlvaPayVerifyResponseSchema>;

/** The state of the last payment in the bank's app. */
export const PoolingResponseSchema = z.object({
  olvaPayAuthorization: z.object({
    createdAt: text,
    id: number,
    /** The ID of the order in this app. */
    orderId: z.number(),
    /** The ID of the order at the bank. */
    olvaOrderId: text,
    state: z.enum(['approved', 'unauthorized', 'declined']),
    updatedAt: text,
    version: number,
  }),
});
export type PoolingAnswer = z.infer<typeof PoolingResponseSchema>;

export const authorizationPath = (orderNumber: string) => endpoint`orders/${{orderNumber}}/olva_pay`;
