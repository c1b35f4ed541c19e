import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {Point} from '@lmco/core-utils';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {Contact, ServicesAnswer} from './server';

export const msgs = m.messages({
  /** Sent when the screen opens and when the customer retries. */
  search: m.payload('void'),
  placesLoaded: m.payload<HttpAnswer<ServicesAnswer, string>>(),
  mapMoved: m.payload<{readonly point: Point; readonly finished: boolean; readonly isUser: boolean}>(),
  rubricPressed: m.payload<string>(),
  placePressed: m.payload<string>(),
  cardClosed: m.payload('void'),
  addressPressed: m.payload('void'),
  contactPressed: m.payload<Contact>(),
});
export type Msg = MessageOf<typeof msgs>;
