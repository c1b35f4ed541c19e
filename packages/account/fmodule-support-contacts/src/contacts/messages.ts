import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';

export const msgs = m.messages({
  OpenContact: m.payload<{readonly url: string}>(),
  CloseContactsModalMsg: m.payload('void'),
});
export type ContactsMsg = MessageOf<typeof msgs>;

export const makeOpenContactMsg = (url: string) => msgs.OpenContact({url});
export const closeContactsModalMsg = msgs.CloseContactsModalMsg;
