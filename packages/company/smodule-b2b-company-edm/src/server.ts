import * as z from '@lmco/core-schema';

export const CompanyEdmStatusesDTOSchema = {
  key: 'B2BCompanyEdmStatuses',
  shape: z.object({
    branches: z.validItems(z.object({kpp: z._default(z.string(), ''), connected: z.boolean()})),
  }),
};
export type CompanyEdmStatusesAnswer = z.infer<typeof CompanyEdmStatusesDTOSchema.shape>;
