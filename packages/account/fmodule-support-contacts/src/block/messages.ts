import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';

type SupportSource = {readonly source: string; readonly shipmentNumber?: string | undefined};

export const msgs = m.messages({
  OpenSupportChat: m.payload<SupportSource>(),
  OpenPhoneContact: m.payload<{readonly source: string}>(),
});
export type BlockMsg = MessageOf<typeof msgs>;

export const makeOpenSupportChatMsg = (source: string, shipmentNumber?: string) =>
  msgs.OpenSupportChat({source, shipmentNumber});
export const makeOpenPhoneContactMsg = (source: string) => msgs.OpenPhoneContact({source});
