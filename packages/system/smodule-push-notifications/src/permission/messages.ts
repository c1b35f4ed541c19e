import type {AppStateChange} from '@lmco/core-device';
import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {PushPermission} from '../platform.types';

export const msgs = m.messages({
  /** The last known permission, from this run of the app or an earlier one. */
  startObserving: m.payload<StoredText>(),
  authStateChanged: m.payload<boolean>(),
  notificationsPermissionsReceived: m.payload<PushPermission>(),
  appStateChanged: m.payload<AppStateChange>(),
});
export type Msg = MessageOf<typeof msgs>;

export const START_OBSERVING_TYPE = msgs.startObserving.type;
export const AUTH_STATE_CHANGED_TYPE = msgs.authStateChanged.type;
export const NOTIFICATIONS_PERMISSSIONS_RECEIVED_TYPE = msgs.notificationsPermissionsReceived.type;
export const APP_STATE_CHANGED_TYPE = msgs.appStateChanged.type;
