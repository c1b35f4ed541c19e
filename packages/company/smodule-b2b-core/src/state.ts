import type {B2BCompany, Companies} from './company';
import type {AuthorizationType, EventType, SelectScenarioSource} from './ids';
import type {Choice} from './stored-choice';

export type CompaniesStateType = 'IDLE' | 'LOADING' | 'REFRESHING' | 'READY' | 'ERROR';
export type CompaniesState = {
  readonly type: CompaniesStateType;
  /** The last that were known. */
  readonly data: Companies | null;
};

export type Subscriber = {readonly event: EventType; readonly moduleId: string; readonly resultMsg: string};

/** The order is being told of its payer. */
export type Writing = {
  readonly step: 'waiting' | 'sent';
  readonly orderNumber: string;
  /** Whom it had before, in case the service refuses. */
  readonly previous: B2BCompany | null;
  /** Whom the request names. */
  readonly sentId: number | null;
  /** The service wouldn't have the customer's choice. */
  readonly isTakenBack?: boolean;
};

export type State = {
  readonly isAuthorized: boolean;
  readonly companiesState: CompaniesState;
  /** Nothing when the customer buys for themselves. */
  readonly selectedCompany: B2BCompany | null;
  /** For whom the customer bought before the start; nothing until the device has told. */
  readonly recalled: Choice | undefined;
  /** Since the start somebody has chosen, or an order has told. Until then an order's payer counts for more. */
  readonly isChosen: boolean;
  /** The number of the order whose payer was the chosen one. If it changes, somebody has changed it elsewhere. */
  readonly knownOrder: string | null;
  readonly writing: Writing | null;
  /** A company of an order that wasn't among the customer's: they are read again because of it. */
  readonly sought: {readonly companyId: number | null; readonly isAnswered: boolean} | null;
  readonly fromAuthorizationType: AuthorizationType | null;
  /** Who has signed in for business is still to be led on. */
  readonly isLedOn: boolean;
  /** From where the choice was opened. */
  readonly source: SelectScenarioSource | null;
  /** Whether the open pages make way for the new payer's. */
  readonly isResetNavigationActive: boolean;
  /** The customer is known to buy for a company, also while the companies can't be had. */
  readonly isBusiness: boolean;
  readonly isErrorShown: boolean;
  readonly subscribers: readonly Subscriber[];
};

export const makeInitialState = (
  fields: Pick<State, 'isResetNavigationActive' | 'isAuthorized'> & Partial<State>,
): State => ({
  companiesState: {type: 'IDLE', data: null},
  selectedCompany: null,
  recalled: {companyId: null},
  isChosen: false,
  knownOrder: null,
  writing: null,
  sought: null,
  fromAuthorizationType: null,
  isLedOn: true,
  source: null,
  isBusiness: false,
  isErrorShown: false,
  subscribers: [],
  ...fields,
});

const NONE: Companies = new Map();

export const getCompaniesFromCompaniesState = ({data}: CompaniesState): Companies => data ?? NONE;
export const getCompaniesFromState = ({companiesState}: Pick<State, 'companiesState'>): Companies =>
  getCompaniesFromCompaniesState(companiesState);
export const getIsCompaniesExist = (state: Pick<State, 'companiesState'>): boolean =>
  getCompaniesFromState(state).size > 0;
export const getSelectedCompanyFromState = ({selectedCompany}: Pick<State, 'selectedCompany'>) =>
  selectedCompany;

/** What others may read. */
export type B2BCorePublicState = {
  readonly isUserHasCompanies: boolean;
  readonly companiesStateType: CompaniesStateType;
  readonly fromAuthorizationType: AuthorizationType | null;
  readonly selectedCompanyId: number | null;
  readonly selectedCompany: B2BCompany | null;
  /** In the service's order. */
  readonly companies: readonly B2BCompany[];
  /** Whether it is known for whom the customer bought before: the companies may be `coming`, or can't be had. */
  readonly recall: 'done' | 'coming' | 'failed';
  /** The order may still have the former payer. */
  readonly isOrderPayerSaving: boolean;
  /** Because the customer's choice has failed: whom they read on the screen they haven't chosen. */
  readonly isPayerTakenBack: boolean;
};

export const getRecall = ({isChosen, recalled, companiesState}: State): B2BCorePublicState['recall'] => {
  if (isChosen || recalled?.companyId === null || companiesState.data) return 'done';
  return companiesState.type === 'ERROR' ? 'failed' : 'coming';
};

export const getPublicState = (state: State): B2BCorePublicState => ({
  isUserHasCompanies: getIsCompaniesExist(state),
  companiesStateType: state.companiesState.type,
  fromAuthorizationType: state.fromAuthorizationType,
  selectedCompanyId: state.selectedCompany?.id ?? null,
  selectedCompany: state.selectedCompany,
  companies: [...getCompaniesFromState(state).values()],
  recall: getRecall(state),
  isOrderPayerSaving: state.writing !== null || getRecall(state) === 'coming',
  isPayerTakenBack: state.writing?.isTakenBack ?? false,
});
