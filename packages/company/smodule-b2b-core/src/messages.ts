import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {B2BCompany} from './company';
import type {AuthorizationType, EventType, SelectScenarioSource} from './ids';
import type {ScenarioOption} from './selectors';
import type {CompaniesAnswer} from './server';

/** The result of saving the payer to the order. Without an `error`, the order has the payer. */
export type SavePayerResult = {readonly error?: Error | undefined} | undefined;

export const msgs = m.messages({
  // Presses of the customer.
  tapAddCompany: m.payload<{readonly source: SelectScenarioSource}>(),
  tapProfileButton: m.payload('void'),
  selectScenario: m.payload<Pick<ScenarioOption, 'type' | 'id'>>(),
  switchScenario: m.payload<{readonly source: SelectScenarioSource}>(),
  openSelectScenarioModal: m.payload<{
    readonly source: SelectScenarioSource;
    readonly isNeedVibrate: boolean;
  }>(),
  closeSelectScenarioModal: m.payload('void'),

  // Sent by other modules.
  authorizationStateChange: m.payload<boolean>(),
  setAuthorizationType: m.payload<AuthorizationType | null>(),
  segmentsReceived: m.payload<readonly string[]>(),
  currentOrderStateChange: m.payload('void'),
  /** The customer has registered this company or got access to it. It is chosen at once. */
  addCompany: m.payload<Pick<B2BCompany, 'id' | 'inn' | 'name'> & Partial<B2BCompany>>(),
  removeCompany: m.payload<{readonly id: number}>(),
  /** Newer data of a company. */
  updateCompany: m.payload<Pick<B2BCompany, 'id'> & Partial<B2BCompany>>(),
  subscribe: m.payload<{
    readonly event: EventType;
    readonly moduleId: string;
    readonly resultMsg: string;
  }>(),
  unsubscribe: m.payload<{readonly event: EventType; readonly moduleId: string}>(),

  // Loading the companies.
  refreshCompanies: m.payload('void'),
  refetchCompaniesIfRequired: m.payload('void'),
  receiveCompanies: m.payload<HttpAnswer<CompaniesAnswer>>(),
  /** The companies, loaded again because the order's company isn't among the known ones. */
  receiveSyncCompanies: m.payload<HttpAnswer<CompaniesAnswer>>(),
  /** The companies, loaded again for the full data of a company that was just added. */
  receiveCompanyInfo: m.payload<HttpAnswer<CompaniesAnswer>>(),
  companiesErorrNotificationViewed: m.payload('void'),
  storedChoiceLoaded: m.payload<StoredText>(),

  // Saving the payer to the order.
  syncScenario: m.payload('void'),
  receiveUpdateScenario: m.payload<SavePayerResult>(),
  receiveSyncScenarioWithOrder: m.payload<SavePayerResult>(),
  receiveUpdateScenarioAfterOrderError: m.payload<SavePayerResult>(),
});
export type Msg = MessageOf<typeof msgs>;
