import type {MessageOf, SpawnAnswer} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {RepeatOrderAnswer} from './server';

export const msgs = m.messages({
  clickButton: m.payload('void'),
  selectionSpawned: m.payload<SpawnAnswer>(),
  finishRepeatFetch: m.payload<HttpAnswer<RepeatOrderAnswer>>(),
  selectableRepeatOpened: m.payload<unknown>(),
  /** The customer has finished choosing, or there was nothing to choose from. */
  selectableRepeatCompleted: m.payload<unknown>(),
});
export type Msg = MessageOf<typeof msgs>;
