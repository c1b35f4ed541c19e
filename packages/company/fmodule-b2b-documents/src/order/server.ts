import * as z from '@lmco/core-schema';

export const DocumentTypeSchema = z.literal('reconciliation_report');
export type DocumentType = z.infer<typeof DocumentTypeSchema>;

export const DocumentsSettingsResultSchema = {
  key: 'B2BSettings',
  shape: z.object({
    data: z.object({
      /** Types that this version of the app doesn't support are skipped. */
      availableDocumentTypes: z.validItems(DocumentTypeSchema),
      documentSettings: z.object({
        reconciliationReport: z.nullish(z.object({availableYears: z.validItems(z.string())})),
      }),
    }),
  }),
};
export type DocumentsSettingsAnswer = z.infer<typeof DocumentsSettingsResultSchema.shape>;

export const DocumentRequestResultSchema = {
  key: 'B2BDocumentRequest',
  shape: z.object({data: z.object({id: z.string()})}),
};
export type DocumentRequestAnswer = z.infer<typeof DocumentRequestResultSchema.shape>;
