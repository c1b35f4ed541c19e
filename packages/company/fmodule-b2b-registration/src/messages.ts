import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {CompaniesAnswer} from '@lmco/smodule-b2b-core';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {
  CompanyEmployeeAnswer,
  CompanyPresenceAnswer,
  CreateCompanyAnswer,
  LegalEntityAnswer,
} from './server';
import type {Contact} from './state';

/** The INN that a response is for. The customer may have typed another one since. */
export type WithInn = {readonly inn: string};

/** Passed with the request for the customer's own companies, which runs before an error is shown. */
export type OwnCompaniesExtra = WithInn & {
  /** The company, if it is already registered, by the customer or by somebody else. */
  readonly present: NonNullable<CompanyPresenceAnswer['company']> | null;
};

export const msgs = m.messages({
  tapTryAddCompany: m.payload('void'),
  tapRegisterCompany: m.payload('void'),
  tapContactUs: m.payload<Contact>(),
  connectToCompanyWithCode: m.payload('void'),
  openAccessByDocuments: m.payload('void'),
  closeRegistration: m.payload('void'),
  closeOnboarding: m.payload('void'),
  goBack: m.payload('void'),
  enterInn: m.payload<string>(),
  enterCode: m.payload<string>(),
  tryAgain: m.payload('void'),
  receiveCompanyByInn: m.payload<HttpAnswer<LegalEntityAnswer, WithInn>>(),
  receiveCompanyPresence: m.payload<HttpAnswer<CompanyPresenceAnswer, WithInn>>(),
  receiveCreateCompany: m.payload<HttpAnswer<CreateCompanyAnswer, WithInn>>(),
  receiveAccessByCode: m.payload<HttpAnswer<CompanyEmployeeAnswer, WithInn>>(),
  receiveOwnCompanies: m.payload<HttpAnswer<CompaniesAnswer, OwnCompaniesExtra>>(),
  addCompanyStarting: m.payload('void'),
  onboardingShown: m.payload('void'),
  customerSignedOut: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
