import type {MessageOf, MissingTarget} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {ScreenReaderAnswer} from '@lmco/fmodule-accessibility-utils';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {PushNotification} from '@lmco/smodule-root';
import type {UserInfo} from '@lmco/smodule-user-info';
import type {TrackedEvents} from './effects';
import type {TokenListener} from './state';

export const msgs = m.messages({
  channelCreateFinish: m.payload<unknown>(),
  tokenReceived: m.payload<string | null>(),
  tokenChanged: m.payload<string>(),
  /** A customer has signed in or out. The phone belongs to them now, or to nobody. */
  authChanged: m.payload<boolean>(),
  anonymousIdChanged: m.payload('void'),
  isScreenReaderEnabledReceived: m.payload<ScreenReaderAnswer>(),
  userLoaded: m.payload<UserInfo>(),
  saveToken: m.payload('void'),
  tokenSaved: m.payload<HttpAnswer<unknown>>(),

  addTokenListener: m.payload<TokenListener>(),
  removeTokenListener: m.payload<{readonly moduleId: string} | MissingTarget>(),

  pushReceived: m.payload<PushNotification>(),
  pushShowed: m.payload<PushNotification>(),
  pushOpened: m.payload<PushNotification>(),
  unhandledEventsReceived: m.payload<StoredText>(),
  unhandledEventsTrackFinish: m.payload<TrackedEvents>(),
});
export type Msg = MessageOf<typeof msgs>;
