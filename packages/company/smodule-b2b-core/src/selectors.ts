import {PERSONAL_ID} from './ids';
import type {B2BCorePublicState} from './state';
import {t} from './texts';

export const OptionType = {PERSONAL: 'PERSONAL', COMPANY: 'COMPANY'} as const;
export type OptionType = (typeof OptionType)[keyof typeof OptionType];

export type ScenarioOption = {readonly type: OptionType; readonly id: number; readonly name: string};

type PayerState = Pick<B2BCorePublicState, 'selectedCompany' | 'companies' | 'choiceRestoration'>;
type ScenarioModalProps = {readonly selectedOptionId: number; readonly options: readonly ScenarioOption[]};

export const getScenarioModalProps = ({
  selectedCompany,
  companies,
}: Omit<PayerState, 'choiceRestoration'>): ScenarioModalProps => ({
  selectedOptionId: selectedCompany?.id || PERSONAL_ID,
  options: [
    {type: OptionType.PERSONAL, id: PERSONAL_ID, name: t('selectModal.personal')},
    ...companies.map(({id, name}) => ({type: OptionType.COMPANY, id, name})),
  ],
});

/** The switch is hidden for customers without a company. */
export const getSwitchScenarioWidgetProps = ({
  selectedCompany,
  companies,
  choiceRestoration,
}: PayerState) => ({
  name: selectedCompany?.name ?? t('selectModal.personal'),
  isPersonal: selectedCompany === null,
  isVisible: selectedCompany !== null || companies.length > 0 || choiceRestoration !== 'done',
});

export const getShoppingForBusinessButtonProps = ({
  isUserHasCompanies,
}: Pick<B2BCorePublicState, 'isUserHasCompanies'>) => ({isCompaniesExist: isUserHasCompanies});
