import type {AppStateChange} from '@lmco/core-device';
import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {PushPermission} from '@lmco/smodule-push-notifications';

export const msgs = m.messages({
  OPEN_SETTINGS: m.payload('void'),
  CLOSE_PUSH_ONBOARDING: m.payload('void'),
  /** Time when the customer last closed the banner. */
  CHANGE_SHOW_ONBOARDING_BY_TIME: m.payload<StoredText>(),
  CHANGE_SHOW_ONBOARDING_BY_PERMISSION: m.payload<PushPermission>(),
  APP_STATE_CHANGED: m.payload<AppStateChange>(),
});
export type Msg = MessageOf<typeof msgs>;

export const makeOpenSettings = msgs.OPEN_SETTINGS;
export const makeClosePushOnboarding = msgs.CLOSE_PUSH_ONBOARDING;
