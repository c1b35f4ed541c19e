import * as z from '@lmco/core-schema';
import {endpoint, withQuery} from '@lmco/smodule-http';
import {INDIVIDUAL_INN_LENGTH, ORGANIZATION_INN_LENGTH} from '@lmco/utils-b2b';

export const companiesPath = endpoint`b2b/companies`;
export const accessPath = endpoint`b2b/companies/access`;
export const presencePath = (inn: string) => withQuery(endpoint`b2b/companies/presence`, {inn});

const text = z.nullable(z.string());

/** Data of the tax office. All fields are `null` for an unknown INN. */
export const LegalEntityHttpSchema = {
  key: 'B2BLegalEntity',
  shape: z.object({legalEntity: z.object({address: text, kpp: text, name: text})}),
};
export type LegalEntityAnswer = z.infer<typeof LegalEntityHttpSchema.shape>;
export type LegalEntity = LegalEntityAnswer['legalEntity'];

/** The company if somebody has already registered it, otherwise `null`. */
export const CompanyPresenceHttpSchema = {
  key: 'B2BCompanyPresence',
  shape: z.object({company: z.nullable(z.object({inn: z.string(), name: z.string(), ownerName: text}))}),
};
export type CompanyPresenceAnswer = z.infer<typeof CompanyPresenceHttpSchema.shape>;
export type RegisteredCompany = NonNullable<CompanyPresenceAnswer['company']>;

const CompanyInn = z.string().check(z.minLength(ORGANIZATION_INN_LENGTH), z.maxLength(INDIVIDUAL_INN_LENGTH));
const Company = z.object({id: z.number(), inn: CompanyInn, name: z.string()});
export type AddedCompany = z.infer<typeof Company>;

export const CreateCompanyHttpSchema = {key: 'B2BCreateCompany', shape: z.object({company: Company})};
export type CreateCompanyAnswer = z.infer<typeof CreateCompanyHttpSchema.shape>;

/** The response to a valid access code: the customer belongs to the company now. */
export const CompanyEmployeeHttpSchema = {
  key: 'B2BCompanyEmployee',
  shape: z.object({companyEmployee: z.object({company: Company})}),
};
export type CompanyEmployeeAnswer = z.infer<typeof CompanyEmployeeHttpSchema.shape>;
