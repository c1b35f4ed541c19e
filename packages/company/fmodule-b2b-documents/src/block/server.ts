import * as z from '@lmco/core-schema';

const OrderDocumentSchema = z.object({name: z.string(), link: z.string()});
export type OrderDocument = z.infer<typeof OrderDocumentSchema>;

export const OrderDocumentsHttpSchema = {
  key: 'B2BOrderDocuments',
  /** The invoice, and the closing documents once the goods are handed over. */
  shape: z.object({data: z.validItems(OrderDocumentSchema)}),
};
export type OrderDocumentsAnswer = z.infer<typeof OrderDocumentsHttpSchema.shape>;
