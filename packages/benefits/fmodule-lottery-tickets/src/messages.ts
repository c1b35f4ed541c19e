import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {TicketsAnswer} from './server';

export const msgs = m.messages({
  goBack: m.payload('void'),
  ticketsLoaded: m.payload<HttpAnswer<TicketsAnswer>>(),
  reload: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
