import * as z from '@lmco/core-schema';
import {endpoint} from '@lmco/smodule-http';

/** The links to the bank's app, and the invoice that its SDK needs. */
export const OlvaPayVerifyResponseSchema = z.object({
  deepLink: z.string(),
  deepLinks: z.validItems(z.string()),
  merchantLogin: z.string(),
  orderId: z.string(),
  bankInvoiceId: z.string(),
  callSdk: z.boolean(),
});
export type OlvaPayVerifyAnswer = z.infer<typeof OlvaPayVerifyResponseSchema>;

export const PoolingResponseSchema = z.object({
  olvaPayAuthorization: z.object({
    createdAt: z.string(),
    id: z.number(),
    /** The ID of the order in this app. */
    orderId: z.number(),
    /** The ID of the order at the bank. */
    olvaOrderId: z.string(),
    state: z.enum(['approved', 'unauthorized', 'declined']),
    updatedAt: z.string(),
    version: z.number(),
  }),
});
export type PoolingAnswer = z.infer<typeof PoolingResponseSchema>;

export const authorizationPath = (orderNumber: string) => endpoint`orders/${{orderNumber}}/olva_pay`;
