import type {Invoker, MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {InternetStatus} from '@lmco/smodule-net-info';
import type {CustomerSegmentation} from './server';

export const msgs = m.messages({
  ADD_SUBSCRIBER: m.payload<Invoker<readonly string[]>>(),
  REMOVE_SUBSCRIBER: m.payload<{readonly moduleId: string}>(),
  ADD_SEGMENT: m.payload<{readonly segment: string}>(),
  RECEIVED: m.payload<HttpAnswer<CustomerSegmentation>>(),
  ADD_SEGMENT_RECEIVED: m.payload<HttpAnswer<unknown, string>>(),
  AUTH_CHANGED: m.payload<unknown>(),
  INTERNET_CHANGED: m.payload<InternetStatus>(),
});
export type Msg = MessageOf<typeof msgs>;
