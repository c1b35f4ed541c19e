import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';

export const msgs = m.messages({
  SaveUserIdFromStorage: m.payload<StoredText>(),
  SetUserId: m.payload<string | null>(),
  AuthStateUpdated: m.payload<boolean>(),
});
export type Msg = MessageOf<typeof msgs>;

export const EMsg = {
  SaveUserIdFromStorage: msgs.SaveUserIdFromStorage.type,
  SetUserId: msgs.SetUserId.type,
  AuthStateUpdated: msgs.AuthStateUpdated.type,
} as const;

export const makeSetUserIdMsg = (data: string | null) => msgs.SetUserId(data);
