import * as z from '@lmco/core-schema';
import {DocumentTypeSchema} from '../order/server';

const common = {
  id: z.string(),
  type: DocumentTypeSchema,
  /** KPP of the branch that the report is for. Empty for sole proprietors. */
  kpp: z._default(z.string(), ''),
  startsAt: z.string(),
  endsAt: z.string(),
  createdAt: z.string(),
};

export const RequestDocumentSchema = z.union([
  z.object({...common, status: z.literal('CREATED')}),
  z.object({...common, status: z.literal('IN_PROGRESS')}),
  z.object({...common, status: z.literal('DONE'), downloadLink: z.string()}),
  z.object({...common, status: z.literal('ERROR'), errorSlug: z.string()}),
]);
export type RequestDocument = z.infer<typeof RequestDocumentSchema>;
export type ReadyDocument = Extract<RequestDocument, {readonly status: 'DONE'}>;

export const RequestResultSchema = {
  key: 'B2BDocumentRequests',
  shape: z.object({data: z.validItems(RequestDocumentSchema)}),
};
export type RequestsAnswer = z.infer<typeof RequestResultSchema.shape>;
