import * as z from '@lmco/core-schema';
import {endpoint} from '@lmco/smodule-http';

export const CONTACT_TYPES = ['COMMERCIAL', 'FINANCIAL', 'ADMINISTRATIVE'] as const;
/** What the person is responsible for. */
export type ContactType = (typeof CONTACT_TYPES)[number];

export const CompanyContactSchema = z.object({
  id: z.number(),
  type: z.enum(CONTACT_TYPES),
  phone: z.nullish(z.string()),
  email: z.nullish(z.string()),
  editable: z.boolean(),
  fullName: z.nullish(z.string()),
});
export type CompanyContact = z.infer<typeof CompanyContactSchema>;

export const CompanyContactsDTOSchema = {
  key: 'B2BCompanyContacts',
  shape: z.object({data: z.validItems(CompanyContactSchema)}),
};
export type CompanyContactsAnswer = z.infer<typeof CompanyContactsDTOSchema.shape>;

export const CreateCompanyContactsDTOSchema = {
  key: 'B2BCreateCompanyContacts',
  shape: z.object({data: CompanyContactSchema}),
};
export type CreateContactAnswer = z.infer<typeof CreateCompanyContactsDTOSchema.shape>;

export const contactsPath = (companyId: number) => endpoint`b2b/companies/${{companyId}}/contacts`;
