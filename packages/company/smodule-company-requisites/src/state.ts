import type {B2BCompany} from '@lmco/smodule-b2b-core';
import {isB2bPayment, PaymentsType} from '@lmco/utils-b2b';
import type {RequisitesChoice} from './choice';
import type {TypedRequisites} from './messages';
import type {B2BRequisites} from './server';

export type Documents = {
  readonly type: 'LOADING' | 'FAILED' | 'READY';
  readonly hasEdm: boolean;
  readonly list: readonly B2BRequisites[];
};

/** The store's conditions for companies. */
export type Attributes = {
  readonly type: 'IDLE' | 'LOADING' | 'READY';
  readonly shipmentNumber: string | null;
  readonly payOnlyWithEdm: boolean;
  readonly fullVatAvailable: boolean;
};

type CheckoutData = {
  readonly formId: string | undefined;
  readonly isDisableLxFFEnabled: boolean;
  readonly paymentsType: PaymentsType;
  /** Whether the store accepts payment by invoice. */
  readonly isInvoiceOffered: boolean;
};

export type State = CheckoutData & {
  /** `null` while the customer buys for themselves. */
  readonly company: Pick<B2BCompany, 'id'> | null;
  readonly documents: Documents;
  readonly attributes: Attributes;
  /** The customer's choice. Until there is one, the first valid requisites are used. */
  readonly chosenId: number | null;
  readonly isDocumentsRequired: boolean;
  readonly hasError: boolean;
  /** New requisites that were typed but not sent. The form starts with them next time. */
  readonly typed: TypedRequisites | null;
};

const NO_DOCUMENTS: Documents = {type: 'LOADING', hasEdm: false, list: []};
export const NO_ATTRIBUTES: Attributes = {
  type: 'IDLE',
  shipmentNumber: null,
  payOnlyWithEdm: false,
  fullVatAvailable: false,
};

const EMPTY_CHOICE = {
  documents: NO_DOCUMENTS,
  attributes: NO_ATTRIBUTES,
  chosenId: null,
  isDocumentsRequired: true,
  hasError: false,
  typed: null,
} as const;

export const initCoreState = (
  core: Pick<CheckoutData, 'isDisableLxFFEnabled'> & Partial<CheckoutData>,
): CheckoutData => ({
  formId: undefined,
  paymentsType: PaymentsType.EMPTY,
  isInvoiceOffered: false,
  ...core,
});

export const makeCoreB2CSelected = (core: CheckoutData): State => ({...core, ...EMPTY_CHOICE, company: null});

/** Starts without any data of the previous company. */
export const makeCoreB2BSelected = (core: CheckoutData, {id}: Pick<B2BCompany, 'id'>): State => ({
  ...core,
  ...EMPTY_CHOICE,
  company: {id},
});

export const canBeChosen = ({attributes}: State, {existingEdm}: B2BRequisites): boolean =>
  existingEdm || !attributes.payOnlyWithEdm;

/** Returns the requisites to use. The customer's choice is never replaced by others. */
export const getChosenRequisites = (state: State): B2BRequisites | null => {
  const {documents, chosenId} = state;
  const free = documents.list.filter(one => canBeChosen(state, one));
  return (chosenId === null ? free[0] : free.find(({id}) => id === chosenId)) ?? null;
};

/** Returns the value for the checkout's form. */
export const getChoice = (state: State): RequisitesChoice | null => {
  const {company, paymentsType, documents, attributes, isDocumentsRequired} = state;
  if (!company || !isB2bPayment(paymentsType)) return null;
  const isLoading = documents.type === 'LOADING' || attributes.type === 'LOADING';
  return {
    companyId: company.id,
    requisites: isLoading ? null : getChosenRequisites(state),
    isLoading,
    isRequired: paymentsType === PaymentsType.INVOICE || isDocumentsRequired,
    isDocumentsRequired,
  };
};
