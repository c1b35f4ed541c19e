export {
  getB2BInvoiceStateFromEnv,
  getB2BInvoiceStateFromStateProvider,
  getHasConnectedEdmFromEnv,
  publicCompanyRequisitesApi,
} from './src/api';
export {getRequisitesChoice, isRequisitesMissing} from './src/choice';
export {B2B_REQUISITES_SCREENS} from './src/ids';
export type {TypedRequisites} from './src/messages';
export type {B2BRequisites, CompanyDocumentsAnswer, NewRequisitesAnswer} from './src/server';
export {
  CompanyDocumentsHttpSchema,
  companyDocumentsPath,
  NewRequisitesHttpSchema,
} from './src/server';
