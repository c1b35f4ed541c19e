import {isB2bPayment, PaymentsType} from '@lmco/utils-b2b';
import type {B2BRequisites} from '../server';
import type {State} from '../state';
import {canBeChosen, getChosenRequisites} from '../state';

/** Why the block has no requisites to show. */
export type EmptyReason = 'empty' | 'choosePayment' | 'noInvoice' | 'onlyWithEdm';

export type WidgetState =
  | {readonly type: 'HIDDEN' | 'LOADING' | 'FAILED'}
  | {readonly type: 'PLUG'; readonly reason: EmptyReason; readonly hasError: boolean}
  | {
      readonly type: 'READY';
      readonly requisites: B2BRequisites | null;
      readonly isDocumentsRequired: boolean;
      readonly isDisableLxFFEnabled: boolean;
      readonly isFullVatAvailable: boolean;
      readonly hasError: boolean;
    };

const findEmptyReason = (state: State): EmptyReason | null => {
  const {paymentsType, isInvoiceOffered, documents, attributes} = state;
  // Until a payment method is chosen, it isn't known whether there will be documents.
  if (!isB2bPayment(paymentsType)) return isInvoiceOffered ? 'choosePayment' : 'noInvoice';
  const needsEdm = attributes.payOnlyWithEdm && !documents.list.some(one => canBeChosen(state, one));
  if (needsEdm && documents.list.length > 0) return 'onlyWithEdm';
  return documents.list.length === 0 ? 'empty' : null;
};

export const getWidgetState = (state: State): WidgetState => {
  const {company, paymentsType, documents, attributes, hasError} = state;
  if (!company) return {type: 'HIDDEN'};
  if (paymentsType === PaymentsType.EMPTY && !state.isInvoiceOffered) return {type: 'HIDDEN'};
  if (documents.type === 'LOADING' && documents.list.length === 0) return {type: 'LOADING'};
  const reason = findEmptyReason(state);
  if (documents.type === 'FAILED' && reason === 'empty') return {type: 'FAILED'};
  if (reason) return {type: 'PLUG', reason, hasError};
  return {
    type: 'READY',
    requisites: getChosenRequisites(state),
    isDocumentsRequired: state.isDocumentsRequired,
    isDisableLxFFEnabled: state.isDisableLxFFEnabled,
    isFullVatAvailable: attributes.fullVatAvailable && state.isDocumentsRequired,
    hasError,
  };
};

export type RequisitesOption = {readonly requisites: B2BRequisites; readonly isDisabled: boolean};

export const getRequisitesModalState = (state: State) => ({
  chosenId: getChosenRequisites(state)?.id ?? null,
  options: state.documents.list.map(
    (requisites): RequisitesOption => ({requisites, isDisabled: !canBeChosen(state, requisites)}),
  ),
  isOnlyWithEdm: state.attributes.payOnlyWithEdm,
});
