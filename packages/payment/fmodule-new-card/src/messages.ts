import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {infer as Infer} from '@lmco/core-schema';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {BoundCardsHttpSchema, CardSessionHttpSchema} from './server';

export const msgs = m.messages({
  sessionReceived: m.payload<HttpAnswer<Infer<typeof CardSessionHttpSchema.shape>>>(),
  pageFailed: m.payload('void'),
  reload: m.payload('void'),
  /** The bank's page has opened another URL. */
  addressChanged: m.payload<string>(),
  cardsDue: m.payload<string>(),
  cardsReceived: m.payload<HttpAnswer<Infer<typeof BoundCardsHttpSchema.shape>, string>>(),
  back: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
