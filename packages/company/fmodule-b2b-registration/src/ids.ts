import {lateModule} from '@lmco/core-runtime';
import type {NoParams} from '@lmco/smodule-navigation';
import type {Msg} from './messages';
import type {State} from './state';

/** Adds a company to the customer's account by its INN (taxpayer number). */
export const registration = lateModule<Msg, State>('b2b-register-company', 'smodule');
export const {moduleId, uniqId, id: instanceModuleId} = registration;

export const REGISTER_COMPANY_SCREENS = {
  ONBOARDING: 'B2B_REGISTER_COMPANY_ONBOARDING_SCREEN',
  REGISTER: 'B2B_REGISTER_COMPANY_REGISTER_SCREEN',
  ALREADY_EXIST: 'B2B_REGISTER_COMPANY_ALREADY_EXIST_SCREEN',
  ACCESS_BY_DOCUMENTS: 'B2B_REGISTER_COMPANY_ACCESS_BY_DOCUMENTS_SCREEN',
} as const;

/** Where the customer came from, for analytics. */
type Source = {readonly flags?: {readonly source?: string | undefined}};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly B2B_REGISTER_COMPANY_ONBOARDING_SCREEN: Source;
    readonly B2B_REGISTER_COMPANY_REGISTER_SCREEN: Source;
    readonly B2B_REGISTER_COMPANY_ALREADY_EXIST_SCREEN: NoParams;
    readonly B2B_REGISTER_COMPANY_ACCESS_BY_DOCUMENTS_SCREEN: NoParams;
  }
}

/** The company is already registered, so the customer must prove that they belong to it. */
export const MUST_BE_CONFIRMED_STATUS = 422;

/** Number of screens to close: the one for the access code and the form below it. */
export const SCREENS_FROM_ACCESS_BY_CODE_TO_ROOT = 2;

export const FETCH_COMPANY_BY_INN_REQUEST_ID = 'b2b-register-company-COMPANY_BY_INN_REQUEST_ID';
export const CREATE_COMPANY_REQUEST_ID = 'b2b-register-company-CREATE_COMPANY_REQUEST_ID';

/** Deeplinks that open the registration. */
export const LINK_KINDS = ['b2b_registration', 'b2b_new_company'] as const;
