export {REGISTER_COMPANY_SCREENS} from './src/ids';
export {isCompanyRegistrationVisible} from './src/selectors';
export type {
  CompanyEmployeeHttpSchema,
  CompanyPresenceHttpSchema,
  CreateCompanyHttpSchema,
  LegalEntityHttpSchema,
} from './src/server';
