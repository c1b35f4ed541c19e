import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {FieldChange} from '@lmco/smodule-form';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {SaveResult, StateTypeChange} from '@lmco/smodule-payments';
import type {B2BRequisites, CompanyDocumentsAnswer, ShipmentAttributesAnswer} from './server';

/** For whom it was asked: the answer may come when another company has been chosen. */
export type AboutCompany = {readonly companyId: number};
export type AboutShipment = AboutCompany & {readonly shipmentNumber: string};

export type NewRequisites = AboutCompany & {readonly requisites: B2BRequisites};

/** By the names of the form's fields. */
export type TypedRequisites = Readonly<Record<string, string>>;

export const msgs = m.messages({
  companyChanged: m.payload('void'),
  paymentToolSelected: m.payload<FieldChange>(),
  paymentToolsChanged: m.payload<StateTypeChange>(),
  receiveShipmentAttribute: m.payload<HttpAnswer<ShipmentAttributesAnswer, AboutShipment>>(),
  receiveCompanyDocuments: m.payload<HttpAnswer<CompanyDocumentsAnswer, AboutCompany>>(),
  reload: m.payload('void'),

  openRequisitesSelection: m.payload('void'),
  /** The press on the order's button, when there is nobody yet to make the invoice out on. */
  requisitesSelectionOpener: m.payload('void'),
  closeRequisitesSelection: m.payload('void'),
  selectRequisites: m.payload<Pick<B2BRequisites, 'id'>>(),

  openSwitchNeedDocuments: m.payload('void'),
  closeSwitchNeedDocuments: m.payload('void'),
  switchNeedDocuments: m.payload<boolean>(),

  openCreateRequisites: m.payload('void'),
  /** The order has heard of the choice. */
  requisitesSaved: m.payload<SaveResult>(),
  /** They were made on a page of their own. */
  addNewRequisites: m.payload<NewRequisites>(),
  /** The customer has left that page before they were sent. */
  keepTypedRequisites: m.payload<AboutCompany & {readonly typed: TypedRequisites}>(),
  connectEdm: m.payload('void'),

  formError: m.payload('void'),
  fullVatAvailableMessageShown: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
