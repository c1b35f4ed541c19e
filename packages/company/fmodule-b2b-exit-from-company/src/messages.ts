import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {ContactsResult} from '@lmco/smodule-b2b-company-contacts';
import type {CustomerRole, Representative, RequestResult} from '@lmco/smodule-b2b-representatives';

export const msgs = m.messages({
  LEAVE_FROM_COMPANY: m.payload('void'),
  REJECT_LEAVE: m.payload('void'),
  RECEIVE_REPRESENTATIVE: m.payload<CustomerRole>(),
  RECEIVE_CONTACTS: m.payload<ContactsResult>(),
  RECEIVE_EXIT_FROM_COMPANY: m.payload<RequestResult>(),
  CREATE_CONTACTS: m.payload('void'),
  RECEIVE_CREATE_CONTACTS: m.payload<ContactsResult>(),
  SELECT_REPRESENTATIVE: m.payload<Representative>(),
  ASSIGN_REPRESENTATIVE: m.payload('void'),
  RECEIVE_ASSIGN_REPRESENTATIVE: m.payload<RequestResult>(),
  CLOSE_REPRESENTATIVE_MODAL: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
