import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {PoliciesAnswer, ReplacementPolicy} from './server';

export const msgs = m.messages({
  ReplacementButtonPressed: m.payload('void'),
  ReloadPressed: m.payload('void'),
  ModalOpened: m.payload('void'),
  ValueSelected: m.payload<ReplacementPolicy>(),
  GoBack: m.payload('void'),
  PoliciesReceived: m.payload<HttpAnswer<PoliciesAnswer>>(),
});
export type Msg = MessageOf<typeof msgs>;

export const makeReplacementButtonPressedMsg = msgs.ReplacementButtonPressed;
export const makeReloadPressedMsg = msgs.ReloadPressed;
export const makeModalOpenedMsg = msgs.ModalOpened;
export const makeValueSelectedMsg = msgs.ValueSelected;
export const goBackMsg = msgs.GoBack();
