import type {Env, StateProvider} from '@lmco/core-runtime';
import {instanceModuleId as appConfigId, getB2BRegistrationBenefits} from '@lmco/smodule-app-config';
import {getCompaniesStateTypeFromStateProvider} from '@lmco/smodule-b2b-core';
import type {NavigationState} from '@lmco/smodule-navigation';
import {findRoute} from '@lmco/smodule-navigation';
import {REGISTER_COMPANY_SCREENS} from './ids';
import type {AccessForm, Benefit, Contact, RegisterForm, State, StateType} from './state';

const SENDING_STATES: readonly StateType[] = [
  'COMPANY_INFO_LOADING',
  'CHECK_COMPANY_LOADING',
  'REGISTER_COMPANY_LOADING',
];

export const getRegisterFormFromState = ({data}: State): RegisterForm => data.form;

export const getCompanyRegistrationStateProps = (state: State, provider: StateProvider) => ({
  form: getRegisterFormFromState(state),
  companiesStateType: getCompaniesStateTypeFromStateProvider(provider),
  isSending: SENDING_STATES.includes(state.type),
  /** Whether a lookup is running. It doesn't block the field, because the customer may still be typing. */
  isLookingUp: state.type === 'COMPANY_INFO_LOADING',
});

export const getAccessFormFromState = ({data}: State): AccessForm | null =>
  'accessForm' in data ? data.accessForm : null;

export const getCompanyAlreadyExistStateProps = (state: State) => ({
  accessForm: getAccessFormFromState(state),
});

export const getAccessByDocumentsStateProps = (
  state: State,
): {readonly contacts: readonly Contact[] | null} => ({
  contacts: getAccessFormFromState(state)?.contacts ?? null,
});

export const getOnboardingStateProps = ({data}: State): {readonly benefits: readonly Benefit[]} => ({
  benefits: data.benefits,
});

export const getBenefitsFromAppConfig = (env: Pick<Env, 'state'>): readonly Benefit[] =>
  getB2BRegistrationBenefits(env.state.get(appConfigId)) ?? [];

/** Whether the registration is open. If so, the customer isn't asked whether they buy for a company. */
export const isCompanyRegistrationVisible = (root: NavigationState | undefined): boolean =>
  [REGISTER_COMPANY_SCREENS.REGISTER, REGISTER_COMPANY_SCREENS.ONBOARDING].some(
    name => findRoute(root, name) !== undefined,
  );
