import type {Effects} from '@lmco/core-runtime';
import {companyContacts} from './ids';
import type {ContactsRequest, Msg} from './messages';
import {msgs} from './messages';

const send = (message: Msg): Effects => [companyContacts.start(), companyContacts.send(message)];

export const publicB2BCompanyContactsApi = {
  resetState: (): Effects => companyContacts.send(msgs.RESET_STATE()),
  initContactsForm: (): Effects => send(msgs.INIT_CONTACTS_FORM()),
  getContacts: (data: ContactsRequest): Effects => send(msgs.FETCH_CONTACTS(data)),
  /** Sends what the form holds. A field that is wrong says so, and the caller hears of a failure. */
  createContacts: (data: ContactsRequest): Effects => send(msgs.CREATE_CONTACTS(data)),
};

export const spawnB2BCompanyContactsModule = () => companyContacts.spawn();
