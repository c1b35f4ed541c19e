import type {Effects, Env, StateProvider, StateSource} from '@lmco/core-runtime';
import {stateProvider, untrack} from '@lmco/core-runtime';
import type {CurrentOrder} from '@lmco/smodule-current-order';
import type {B2BCompany} from './company';
import type {AuthorizationType, EventType, SelectScenarioSource} from './ids';
import {b2bCore} from './ids';
import {msgs} from './messages';
import type {B2BCorePublicState, CompaniesStateType} from './state';

export const publicB2BCoreApi = {
  subscribe: (event: EventType, moduleId: string, resultMsg: string): Effects =>
    b2bCore.send(msgs.subscribe({event, moduleId, resultMsg})),
  unsubscribe: (event: EventType, moduleId: string): Effects =>
    b2bCore.send(msgs.unsubscribe({event, moduleId})),

  /** Asks the customer for whom they buy. */
  openSelectScenarioModal: (source: SelectScenarioSource): Effects =>
    b2bCore.send(msgs.openSelectScenarioModal({source, isNeedVibrate: false})),
  /** The same, for who may have nobody to choose yet: they are led to add a company. */
  switchScenario: (source: SelectScenarioSource): Effects => b2bCore.send(msgs.switchScenario({source})),
  /** Leads to the registration of a company. */
  tapAddCompany: (source: SelectScenarioSource): Effects => b2bCore.send(msgs.tapAddCompany({source})),
  /** For whom the customer signs in: who does so for business is asked for their company, or led to add one. */
  setAuthorizationType: (type: AuthorizationType | null): Effects =>
    b2bCore.send(msgs.setAuthorizationType(type)),
  /** A company that the customer belongs to from now on. It is chosen. */
  addCompany: (company: Pick<B2BCompany, 'id' | 'inn' | 'name'> & Partial<B2BCompany>): Effects =>
    b2bCore.send(msgs.addCompany(company)),
  /** The customer has left it. If it was chosen, they buy for themselves again. */
  removeCompany: (id: number): Effects => b2bCore.send(msgs.removeCompany({id})),
  refreshCompanies: (): Effects => b2bCore.send(msgs.refreshCompanies()),
  /** Brings the chosen payer and that of the order into line. */
  syncScenario: (): Effects => b2bCore.send(msgs.syncScenario()),
};

const read = (from: StateSource): B2BCorePublicState | undefined => b2bCore.read(from);
type FromEnv = Pick<Env, 'state'>;

/** Nothing when the customer buys for themselves. */
export const getSelectedCompanyIdFromState = (
  state: Pick<B2BCorePublicState, 'selectedCompany'> | undefined,
): number | null => state?.selectedCompany?.id ?? null;

export const getSelectedCompanyIdFromEnv = (env: FromEnv): number | null =>
  read(env)?.selectedCompanyId ?? null;
export const getSelectedCompanyIdFromStateProvider = (provider: StateProvider): number | null =>
  read(provider)?.selectedCompanyId ?? null;
export const getSelectedCompanyFromEnv = (env: FromEnv): B2BCompany | null =>
  read(env)?.selectedCompany ?? null;
export const getSelectedCompanyFromStateProvider = (provider: StateProvider): B2BCompany | null =>
  read(provider)?.selectedCompany ?? null;
/** Who pays for what is ordered next: null is the customer. Nothing while that isn't known. */
export const getPayerId = (from: StateSource): number | null | undefined => {
  const core = read(from);
  return core?.recall === 'done' ? core.selectedCompanyId : undefined;
};
/** Papers are for the company that was on the screen, whichever is chosen by now. */
export const getCompany = (from: StateSource, id: number): B2BCompany | undefined =>
  read(from)?.companies.find(company => company.id === id);
export const getCompaniesStateTypeFromStateProvider = (provider: StateProvider): CompaniesStateType =>
  read(provider)?.companiesStateType ?? 'IDLE';

/** Whether the customer belongs to a company, selected or not. */
export const getUserHasCompaniesFromEnv = (env: FromEnv): boolean => read(env)?.isUserHasCompanies ?? false;

/**
 * The order may still have the former payer. What depends on the order's payer waits for the next COMPANY_CHANGED, which
 * comes when the service has answered.
 */
export const getIsOrderPayerSavingFromEnv = (env: FromEnv): boolean => read(env)?.isOrderPayerSaving ?? false;

/** Whose money the order will take, as the service says: nothing for the customer's own. */
export const getOrderPayerId = (order: Pick<CurrentOrder, 'company'> | undefined): number | null =>
  order?.company?.id || null;

/** Whether the order is for whom the customer reads on the screen. */
export const isOrderPayerShown = (env: FromEnv, order: Pick<CurrentOrder, 'company'> | undefined): boolean =>
  getOrderPayerId(order) === getSelectedCompanyIdFromEnv(env);

export const spawnB2BCoreModule = b2bCore.spawn;

/** For code that has no environment. */
export const deprecatedPublicB2bCoreApi = {
  getUserHasCompanies: (): boolean => untrack(() => read(stateProvider)?.isUserHasCompanies ?? false),
};

/** The step of the start that begins the service. Nothing waits for the companies. */
export const makeSharedB2BCore = () => ({
  id: b2bCore.id,
  run: (resolve: () => void): void => {
    void b2bCore.spawn();
    resolve();
  },
});
