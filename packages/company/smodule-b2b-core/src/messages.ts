import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {B2BCompany} from './company';
import type {AuthorizationType, EventType, SelectScenarioSource} from './ids';
import type {ScenarioOption} from './selectors';
import type {CompaniesAnswer} from './server';

/** Nothing when the order has the company, else why it hasn't. */
export type OrderAnswer = {readonly error?: Error | undefined} | undefined;

export const msgs = m.messages({
  // The customer's presses.
  tapAddCompany: m.payload<{readonly source: SelectScenarioSource}>(),
  tapProfileButton: m.payload('void'),
  selectScenario: m.payload<Pick<ScenarioOption, 'type' | 'id'>>(),
  switchScenario: m.payload<{readonly source: SelectScenarioSource}>(),
  openSelectScenarioModal: m.payload<{
    readonly source: SelectScenarioSource;
    readonly isNeedVibrate: boolean;
  }>(),
  closeSelectScenarioModal: m.payload('void'),

  // What neighbours tell.
  authorizationStateChange: m.payload<boolean>(),
  setAuthorizationType: m.payload<AuthorizationType | null>(),
  segmentsReceived: m.payload<readonly string[]>(),
  currentOrderStateChange: m.payload('void'),
  /** The customer has registered it, or has got access to it: it is chosen at once. */
  addCompany: m.payload<Pick<B2BCompany, 'id' | 'inn' | 'name'> & Partial<B2BCompany>>(),
  removeCompany: m.payload<{readonly id: number}>(),
  /** Something of it is known better now. */
  updateCompany: m.payload<Pick<B2BCompany, 'id'> & Partial<B2BCompany>>(),
  subscribe: m.payload<{
    readonly event: EventType;
    readonly moduleId: string;
    readonly resultMsg: string;
  }>(),
  unsubscribe: m.payload<{readonly event: EventType; readonly moduleId: string}>(),

  // The companies.
  refreshCompanies: m.payload('void'),
  refetchCompaniesIfRequired: m.payload('void'),
  receiveCompanies: m.payload<HttpAnswer<CompaniesAnswer>>(),
  /** Those that were read again because an order is for one that isn't known here. */
  receiveSyncCompanies: m.payload<HttpAnswer<CompaniesAnswer>>(),
  /** The whole record of a company that was just added. */
  receiveCompanyInfo: m.payload<HttpAnswer<CompaniesAnswer>>(),
  companiesErorrNotificationViewed: m.payload('void'),
  choiceRead: m.payload<StoredText>(),

  // The order.
  syncScenario: m.payload('void'),
  receiveUpdateScenario: m.payload<OrderAnswer>(),
  receiveSyncScenarioWithOrder: m.payload<OrderAnswer>(),
  receiveUpdateScenarioAfterOrderError: m.payload<OrderAnswer>(),
});
export type Msg = MessageOf<typeof msgs>;
