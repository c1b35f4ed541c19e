import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';

export const msgs = m.messages({
  authStateChanged: m.payload<boolean>(),
  /** Has no data, because the new store is in the state. */
  chosenStoreChanged: m.payload('void'),
  pressMainButton: m.payload('void'),
  pressNavigateToAuth: m.payload('void'),
  closeCart: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
