import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {FieldChange} from '@lmco/smodule-form';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {SaveResult, StateTypeChange} from '@lmco/smodule-payments';
import type {B2BRequisites, CompanyDocumentsAnswer, ShipmentAttributesAnswer} from './server';

/** The company of the request. Another one may be chosen when the response arrives. */
export type WithCompanyId = {readonly companyId: number};
export type WithShipmentNumber = WithCompanyId & {readonly shipmentNumber: string};

export type NewRequisites = WithCompanyId & {readonly requisites: B2BRequisites};

/** Typed values by the names of the form's fields. */
export type TypedRequisites = Readonly<Record<string, string>>;

export const msgs = m.messages({
  companyChanged: m.payload('void'),
  paymentToolSelected: m.payload<FieldChange>(),
  paymentToolsChanged: m.payload<StateTypeChange>(),
  receiveShipmentAttribute: m.payload<HttpAnswer<ShipmentAttributesAnswer, WithShipmentNumber>>(),
  receiveCompanyDocuments: m.payload<HttpAnswer<CompanyDocumentsAnswer, WithCompanyId>>(),
  reload: m.payload('void'),

  openRequisitesSelection: m.payload('void'),
  /** The customer has pressed the order button before there are requisites for the invoice. */
  requisitesSelectionOpener: m.payload('void'),
  closeRequisitesSelection: m.payload('void'),
  selectRequisites: m.payload<Pick<B2BRequisites, 'id'>>(),

  openSwitchNeedDocuments: m.payload('void'),
  closeSwitchNeedDocuments: m.payload('void'),
  switchNeedDocuments: m.payload<boolean>(),

  openCreateRequisites: m.payload('void'),
  /** The result of saving the choice to the order. */
  requisitesSaved: m.payload<SaveResult>(),
  /** The customer has created new requisites on their own screen. */
  addNewRequisites: m.payload<NewRequisites>(),
  /** The customer has left that screen before sending the form. */
  keepTypedRequisites: m.payload<WithCompanyId & {readonly typed: TypedRequisites}>(),
  connectEdm: m.payload('void'),

  formError: m.payload('void'),
  fullVatAvailableMessageShown: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
