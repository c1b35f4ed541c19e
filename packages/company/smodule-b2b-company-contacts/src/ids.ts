import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

/** The contact persons of a company. */
export const companyContacts = lateModule<Msg, State>('b2b-company-contacts', 'smodule');
export const {moduleId, uniqId, id: instanceModuleId} = companyContacts;

export const FETCH_CONTACTS_REQUEST_ID = 'b2b-company-contacts-FETCH_CONTACTS';
export const CREATE_CONTACTS_REQUEST_ID = 'b2b-company-contacts-CREATE_CONTACTS';
