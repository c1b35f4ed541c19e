import type {MessageOf, Subscriber} from '@lmco/core-runtime';
import {m, multiModule} from '@lmco/core-runtime';
import type {PublicState, State} from './state';
import type {WidgetId} from './widgets';

export const msgs = m.messages({
  WIDGET_PRESSED: m.payload<WidgetId>(),
  ADD_SUBSCRIBER: m.payload<Subscriber>(),
  REMOVE_SUBSCRIBER: m.payload<Pick<Subscriber, 'moduleId'>>(),
  AUTH_CHANGED: m.payload<boolean>(),
  LISTEN_ON_DAAS: m.payload('void'),
  PROFILE_CHANGED: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

export const widgets = multiModule<Msg, PublicState, undefined, State>('fmodule-widgets');
