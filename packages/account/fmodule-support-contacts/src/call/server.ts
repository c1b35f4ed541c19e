import * as z from '@lmco/core-schema';
import {endpoint} from '@lmco/smodule-http';

/** Tells the server whom the customer is about to call and why. The server returns a number for this call. */
export const callContextPath = (shipmentNumber: string) =>
  endpoint`post-ordering/shipments/${{shipmentNumber}}/call_context`;

export const CallContextResponseSchema = z.object({data: z.object({phone: z.string()})});
export const CallContextResponseHttpSchema = {key: 'CallContext', shape: CallContextResponseSchema};
export type CallContextAnswer = z.infer<typeof CallContextResponseSchema>;

export const AssignCallContextResponseSchema = z.object({});
export type AssignedCallAnswer = z.infer<typeof AssignCallContextResponseSchema>;

/** The body of an error response. */
export const BusinessErrorSchema = z.object({
  type: z.string(),
  title: z.string(),
  status: z.number(),
  detail: z.optional(z.string()),
  invalidParams: z.validItems(z.object({name: z.string(), reason: z.string()})),
});
