import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {CardResult} from '@lmco/smodule-retailer-loyalties';
import type {ProgrammeInfo} from './server';

export const msgs = m.messages({
  /** The retailers' programmes have loaded, or one of them has changed. */
  LOYALTIES_CHANGED: m.payload('void'),
  HANDLE_FETCH_INFO_RESPONSE: m.payload<HttpAnswer<ProgrammeInfo>>(),
  RETRY: m.payload('void'),
  SIGN_IN: m.payload('void'),
  ADD_CARD: m.payload<{readonly addCardData: {readonly cardNumber?: string}}>(),
  ADD_CARD_FINISH: m.payload<CardResult>(),
  DELETE_CARD: m.payload('void'),
  DELETE_CARD_FINISH: m.payload<CardResult>(),
  MODAL_VIEWED: m.payload('void'),
  TOGGLE_VIEWED: m.payload('void'),
  MODAL_CLOSED: m.payload('void'),
  HINT_CLICKED: m.payload<{readonly link: string}>(),
  OPEN_ADD_CARD_MODAL: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
