import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {RegisteredCard} from './server';

export const msgs = m.messages({
  handleInfoResponse: m.payload<HttpAnswer<RegisteredCard>>(),
  modalViewed: m.payload('void'),
  navigateToRetailerCards: m.payload('void'),
  close: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

export type State = {readonly type: 'LOADING' | 'LOADED'; readonly card: RegisteredCard | null};
