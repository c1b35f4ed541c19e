import type {AppStateChange} from '@lmco/core-device';
import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {LinkMsg} from './links/messages';
import {DEEPLINK_MSG} from './links/messages';

export const msgs = m.messages({
  [DEEPLINK_MSG]: m.payload<{readonly subMsg: LinkMsg}>(),
  /** The customer has signed in for a link, which is in `extra`. */
  SignedInForLink: m.payload<{readonly extra?: unknown}>(),
  AppStateChanged: m.payload<AppStateChange>(),
  /** The app is active, and the system has passed on what opened it. */
  AppActivated: m.payload('void'),
  StepStarted: m.payload<{readonly id: string}>(),
  StepCompleted: m.payload<{readonly id: string; readonly result?: unknown}>(),
  StepFailed: m.payload<{readonly id: string; readonly error?: unknown}>(),
});
export type Msg = MessageOf<typeof msgs>;

export const makeInitStepMsg = (id: string) => msgs.StepStarted({id});
export const makeCompleteStepMsg = (id: string, result?: unknown) => msgs.StepCompleted({id, result});
export const makeFailedStepMsg = (id: string, error?: unknown) => msgs.StepFailed({id, error});
