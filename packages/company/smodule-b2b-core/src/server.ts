import * as z from '@lmco/core-schema';
import {endpoint} from '@lmco/smodule-http';

export const companiesPath = endpoint`b2b/companies`;

const text = z.catch(z.nullish(z.string()), null);

export const CompaniesHttpSchema = {
  key: 'B2BCompanies',
  shape: z.object({
    companies: z.validItems(
      z.object({
        id: z.number(),
        inn: z.string(),
        /** Sole proprietors have none. */
        kpp: text,
        legalName: z.string(),
        legalAddress: text,
        shortName: text,
      }),
    ),
  }),
};
export type CompaniesAnswer = z.infer<typeof CompaniesHttpSchema.shape>;
export type CompanyDTO = CompaniesAnswer['companies'][number];
