import type {B2BCompany, Companies} from './company';
import type {AuthorizationType, EventType, SelectScenarioSource} from './ids';
import type {Choice} from './stored-choice';

export type CompaniesStateType = 'IDLE' | 'LOADING' | 'REFRESHING' | 'READY' | 'ERROR';
export type CompaniesState = {
  readonly type: CompaniesStateType;
  /** The last companies that have loaded. */
  readonly data: Companies | null;
};

export type Subscriber = {readonly event: EventType; readonly moduleId: string; readonly resultMsg: string};

/** A payer that is being saved to the order. */
export type PayerSaving = {
  readonly step: 'waiting' | 'sent';
  readonly orderNumber: string;
  /** The order's payer before that, for a rollback. */
  readonly previous: B2BCompany | null;
  /** The company in the request. */
  readonly sentCompanyId: number | null;
  /** Whether this is a rollback, because the server has refused the customer's choice. */
  readonly isRollback?: boolean;
};

export type State = {
  readonly isAuthorized: boolean;
  readonly companiesState: CompaniesState;
  /** `null` when the customer buys for themselves. */
  readonly selectedCompany: B2BCompany | null;
  /** The choice from before the start. `undefined` until it is read from the storage. */
  readonly storedChoice: Choice | undefined;
  /**
   * Whether the customer or an order has set the payer since the start. Until then, the order's payer wins.
   */
  readonly isChosen: boolean;
  /**
   * Number of the last order that had the chosen payer. If its payer differs later, it was changed elsewhere.
   */
  readonly syncedOrderNumber: string | null;
  /** `false` if the payer was taken from the order, or is back because saving another one has failed. */
  readonly isPayerChosenByCustomer: boolean;
  readonly payerSaving: PayerSaving | null;
  /** The order's company, if it isn't among the customer's companies. They are loaded again because of it. */
  readonly unknownOrderCompany: {readonly companyId: number | null; readonly hasResponse: boolean} | null;
  readonly fromAuthorizationType: AuthorizationType | null;
  /** Whether a customer who has signed in for business was already led to their company. */
  readonly wasLedToCompany: boolean;
  /** Where the choice was opened. */
  readonly source: SelectScenarioSource | null;
  /** Whether the open screens close when the payer changes. */
  readonly isResetNavigationActive: boolean;
  /** Whether the customer is known to buy for a company, even if the companies fail to load. */
  readonly isBusiness: boolean;
  readonly isErrorShown: boolean;
  readonly subscribers: readonly Subscriber[];
};

export const makeInitialState = (
  fields: Pick<State, 'isResetNavigationActive' | 'isAuthorized'> & Partial<State>,
): State => ({
  companiesState: {type: 'IDLE', data: null},
  selectedCompany: null,
  storedChoice: {companyId: null},
  isChosen: false,
  syncedOrderNumber: null,
  isPayerChosenByCustomer: true,
  payerSaving: null,
  unknownOrderCompany: null,
  fromAuthorizationType: null,
  wasLedToCompany: true,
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

/** The part of the state that other modules can read. */
export type B2BCorePublicState = {
  readonly isUserHasCompanies: boolean;
  readonly companiesStateType: CompaniesStateType;
  readonly fromAuthorizationType: AuthorizationType | null;
  readonly selectedCompanyId: number | null;
  readonly selectedCompany: B2BCompany | null;
  /** In the order of the response. */
  readonly companies: readonly B2BCompany[];
  /**
   * Whether the earlier choice is restored. Its companies may still load (`coming`) or have failed to load.
   */
  readonly choiceRestoration: 'done' | 'coming' | 'failed';
  /** Whether the order may still have the previous payer. */
  readonly isOrderPayerSaving: boolean;
  /** Whether the choice has failed, so that the payer on the screen isn't the one that the customer chose. */
  readonly isPayerRolledBack: boolean;
  /** `false` if the payer was changed elsewhere, or is back because saving another one has failed. */
  readonly isPayerChosenByCustomer: boolean;
};

export const getChoiceRestoration = ({
  isChosen,
  storedChoice,
  companiesState,
}: State): B2BCorePublicState['choiceRestoration'] => {
  if (isChosen || storedChoice?.companyId === null || companiesState.data) return 'done';
  return companiesState.type === 'ERROR' ? 'failed' : 'coming';
};

export const getPublicState = (state: State): B2BCorePublicState => ({
  isUserHasCompanies: getIsCompaniesExist(state),
  companiesStateType: state.companiesState.type,
  fromAuthorizationType: state.fromAuthorizationType,
  selectedCompanyId: state.selectedCompany?.id ?? null,
  selectedCompany: state.selectedCompany,
  companies: [...getCompaniesFromState(state).values()],
  choiceRestoration: getChoiceRestoration(state),
  isOrderPayerSaving: state.payerSaving !== null || getChoiceRestoration(state) === 'coming',
  isPayerRolledBack: state.payerSaving?.isRollback ?? false,
  isPayerChosenByCustomer: state.isPayerChosenByCustomer,
});
