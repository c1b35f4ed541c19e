import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {AnonymousDeviceAnswer} from './server';
import type {Options, Subscriber} from './state';

export const msgs = m.messages({
  RECEIVE_STORED_OPTIONS: m.payload<StoredText>(),
  RECEIVE_ANONYMOUS_ID: m.payload<HttpAnswer<AnonymousDeviceAnswer>>(),
  NETWORK_STATUS_CHANGED: m.payload<unknown>(),
  UPDATE_OPTIONS: m.payload<Options | null>(),
  SUBSCRIBE: m.payload<Subscriber>(),
  UNSUBSCRIBE: m.payload<string>(),
});
export type Msg = MessageOf<typeof msgs>;
