import type {Effects} from '@lmco/core-runtime';
import {companyContacts} from './ids';
import type {ContactsRequest, Msg} from './messages';
import {msgs} from './messages';

const send = (message: Msg): Effects => [companyContacts.start(), companyContacts.send(message)];

export const publicB2BCompanyContactsApi = {
  resetState: (): Effects => companyContacts.send(msgs.RESET_STATE()),
  initContactsForm: (): Effects => send(msgs.INIT_CONTACTS_FORM()),
  getContacts: (data: ContactsRequest): Effects => send(msgs.FETCH_CONTACTS(data)),
  /** Sends the form. Wrong fields are marked, and the caller learns whether it has succeeded. */
  createContacts: (data: ContactsRequest): Effects => send(msgs.CREATE_CONTACTS(data)),
};

export const spawnB2BCompanyContactsModule = () => companyContacts.spawn();
