import type {AnswerType, Result} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';
import type {UserInfo} from '@lmco/smodule-user-info';
import type {TrackedEvent} from './messages';
import type {Traits} from './state';

export type SetupRequest = {
  readonly analyticsKey: string;
  readonly analyticsURL: string;
  /** URL that returns the address for events, which is then used instead of `analyticsURL`. */
  readonly analyticsConfigURL?: string;
  readonly customAnonymousId?: string;
  readonly traits: Traits;
  readonly clickStreamUrl?: string;
  readonly userInfo?: Pick<UserInfo, 'email' | 'currentPhone' | 'olvaIdUuid' | 'olvaIdSub'>;
  readonly resultMsgType: AnswerType<Result<{readonly anonymousId: string}>>;
};

/** Everything that the delivery does for the module, which has no side effects itself. */
export const effects = e.effects(
  {
    setup: e.payload<SetupRequest>(),
    trackEvent: e.payload<Pick<TrackedEvent, 'eventName' | 'eventData' | 'time'>>(),
    update: e.payload<Traits>(),
    reset: e.payload<{readonly resultMsgType: AnswerType<{readonly anonymousId: string}>}>(),
    initScreenUpdate: e.payload<{readonly resultMsgType: AnswerType<string>}>(),
  },
  '@shared-analytics/effects',
);

export const makeSetupAnalyticsEffect = effects.setup;
export const makeTrackEventEffect = effects.trackEvent;
export const makeUpdateAnalyticsEffect = effects.update;
/** The spelling mistake is part of the public name. */
export const makeResetAnallyticsEffect = effects.reset;
export const makeInitScreenUpdateEffect = effects.initScreenUpdate;
