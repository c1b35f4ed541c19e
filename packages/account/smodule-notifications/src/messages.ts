import type {AppStateChange} from '@lmco/core-device';
import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {PushNotification} from '@lmco/smodule-root';
import type {History} from './history';
import type {UnreadCount} from './server';

export const msgs = m.messages({
  requestUnreads: m.payload('void'),
  ringPressed: m.payload<{readonly source: string}>(),
  receiveNotification: m.payload<PushNotification>(),
  receiveUnreads: m.payload<HttpAnswer<readonly UnreadCount[]>>(),
  closeConsentsBanner: m.payload('void'),
  historyShown: m.payload<History | undefined>(),

  authChanged: m.payload<boolean>(),
  appStateChanged: m.payload<AppStateChange>(),
});
export type Msg = MessageOf<typeof msgs>;
