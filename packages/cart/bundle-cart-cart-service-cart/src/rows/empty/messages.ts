import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';

export const msgs = m.messages({
  authStateChanged: m.payload<boolean>(),
  /** Comes without data: the state says which store it is. */
  chosenStoreChanged: m.payload('void'),
  pressMainButton: m.payload('void'),
  pressNavigateToAuth: m.payload('void'),
  closeCart: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
