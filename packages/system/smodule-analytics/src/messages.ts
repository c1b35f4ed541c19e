import type {MessageOf, Result, WrapperMessage} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import type {SessionContextMsg} from './session';
import type {Traits} from './state';

export type AnalyticsEvent = {
  readonly eventName: string;
  readonly eventData?: Readonly<Record<string, unknown>>;
};

export type TrackedEvent = AnalyticsEvent & {
  /** Replaces the name of the current screen, even if it is empty. */
  readonly screenName?: string;
  /** When the event happened, if not now. */
  readonly time?: number;
};

export const msgs = m.messages({
  beforeInitClient: m.payload('void'),
  trackEvent: m.payload<TrackedEvent>(),
  updateTraits: m.payload<Traits>(),
  resetAnalytics: m.payload('void'),
  AUTH_TOKEN_EVENT: m.payload<boolean>(),
  COMPLETE_INITIALIZATION: m.payload<Result<{readonly anonymousId: string}>>(),
  sessionContextMsg: m.payload<WrapperMessage<string, undefined, SessionContextMsg>['data']>(),
  /** The id that the device has stored, for when the setup has failed. */
  anonymousIdRead: m.payload<StoredText>(),
  identityReset: m.payload<{readonly anonymousId: string}>(),
  screenChanged: m.payload<string>(),
  /** The startup takes long, so the waiting events are sent before they could be lost with the app. */
  sendPendingEvents: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

export const MsgType = {
  AUTH_TOKEN_EVENT: msgs.AUTH_TOKEN_EVENT.type,
  COMPLETE_INITIALIZATION: msgs.COMPLETE_INITIALIZATION.type,
} as const;

export const makeBeforeInitClientMsg = () => msgs.beforeInitClient();
export const makeTrackEventMsg = (eventName: string, eventData?: AnalyticsEvent['eventData']) =>
  msgs.trackEvent({eventName, eventData});
export const makeUpdateTraitsMsg = (traits: Traits) => msgs.updateTraits(traits);
export const makeResetAnalyticsMsg = () => msgs.resetAnalytics();
