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

/** What the shop grants companies. */
export type Attributes = {
  readonly type: 'IDLE' | 'LOADING' | 'READY';
  readonly shipmentNumber: string | null;
  readonly payOnlyWithEdm: boolean;
  readonly fullVatAvailable: boolean;
};

type Core = {
  readonly formId: string | undefined;
  readonly isDisableLxFFEnabled: boolean;
  readonly paymentsType: PaymentsType;
  /** The shop sends invoices. */
  readonly isInvoiceOffered: boolean;
};

export type State = Core & {
  /** Nothing while the customer buys for themselves. */
  readonly company: Pick<B2BCompany, 'id'> | null;
  readonly documents: Documents;
  readonly attributes: Attributes;
  /** What the customer has picked. Until then it's the first that will do. */
  readonly chosenId: number | null;
  readonly isDocumentsRequired: boolean;
  readonly hasError: boolean;
  /** New ones that weren't sent: whoever comes back to their page goes on with them. */
  readonly typed: TypedRequisites | null;
};

const NO_DOCUMENTS: Documents = {type: 'LOADING', hasEdm: false, list: []};
export const NO_ATTRIBUTES: Attributes = {
  type: 'IDLE',
  shipmentNumber: null,
  payOnlyWithEdm: false,
  fullVatAvailable: false,
};

const withoutChoice = {
  documents: NO_DOCUMENTS,
  attributes: NO_ATTRIBUTES,
  chosenId: null,
  isDocumentsRequired: true,
  hasError: false,
  typed: null,
} as const;

export const initCoreState = (core: Pick<Core, 'isDisableLxFFEnabled'> & Partial<Core>): Core => ({
  formId: undefined,
  paymentsType: PaymentsType.EMPTY,
  isInvoiceOffered: false,
  ...core,
});

export const makeCoreB2CSelected = (core: Core): State => ({...core, ...withoutChoice, company: null});

/** Another company begins with nothing of the former one. */
export const makeCoreB2BSelected = (core: Core, {id}: Pick<B2BCompany, 'id'>): State => ({
  ...core,
  ...withoutChoice,
  company: {id},
});

export const canBeChosen = ({attributes}: State, {existingEdm}: B2BRequisites): boolean =>
  existingEdm || !attributes.payOnlyWithEdm;

/** What somebody has picked is never replaced behind their back. */
export const getChosenRequisites = (state: State): B2BRequisites | null => {
  const {documents, chosenId} = state;
  const free = documents.list.filter(one => canBeChosen(state, one));
  return (chosenId === null ? free[0] : free.find(({id}) => id === chosenId)) ?? null;
};

/** What the checkout's form is to hold. */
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
