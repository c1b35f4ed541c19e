import type {Invoker, MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {FieldName} from './form';
import type {CompanyContact, CompanyContactsAnswer, CreateContactAnswer} from './server';

/** The result for the caller. The customer has already seen a message about a failure. */
export type ContactsResult =
  {readonly ok: true; readonly contacts: readonly CompanyContact[]} | {readonly ok: false};

export type ContactsRequest = {
  readonly companyId: number;
  readonly caller?: Invoker<ContactsResult>;
};

export const msgs = m.messages({
  RESET_STATE: m.payload('void'),
  FETCH_CONTACTS: m.payload<ContactsRequest>(),
  RECEIVE_CONTACTS: m.payload<HttpAnswer<CompanyContactsAnswer, ContactsRequest>>(),
  INIT_CONTACTS_FORM: m.payload('void'),
  CHANGE_FORM_FIELD: m.payload<{readonly field: FieldName; readonly value: string}>(),
  VALIDATE_FORM_FIELD: m.payload<{readonly field: FieldName}>(),
  CREATE_CONTACTS: m.payload<ContactsRequest>(),
  RECEIVE_CREATE_CONTACTS: m.payload<HttpAnswer<CreateContactAnswer, ContactsRequest>>(),
  /** The contacts, loaded after a lost response: the new one may be among them. */
  creationChecked: m.payload<HttpAnswer<CompanyContactsAnswer, ContactsRequest>>(),
});
export type Msg = MessageOf<typeof msgs>;
