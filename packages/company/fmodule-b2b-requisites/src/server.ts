import * as z from '@lmco/core-schema';

const text = z.nullable(z.string());

export const LegalEntityHttpSchema = {
  key: 'B2BLegalEntityRequisitesCreation',
  shape: z.object({legalEntity: z.object({address: text, kpp: text, name: text})}),
};
export type LegalEntityAnswer = z.infer<typeof LegalEntityHttpSchema.shape>;
export type LegalEntity = LegalEntityAnswer['legalEntity'];
