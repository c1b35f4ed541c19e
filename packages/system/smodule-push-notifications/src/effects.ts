import type {AnswerType, Result} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';
import type {PushNotification} from '@lmco/smodule-root';
import type {PushPermission, PushStage} from './platform.types';

export const EFFECTS_PREFIX = '@smodule-push-notifications';

/** The native code's result for a list of stored events. */
export type TrackedEvents = Result<{readonly isMindboxMsg: boolean}>;

type Answer<Data> = {readonly resultMsg: AnswerType<Data>};

export const effects = e.effects(
  {
    /** Sends pushes that arrive while the app runs to the requesting module instance, as long as it lives. */
    addRemoteMsgListener: e.payload<Answer<PushNotification> & {readonly stage?: PushStage}>(),
    removeRemoteMsgListener: e.payload('void'),
    /** Passes events of pushes that arrived while the app wasn't running to the push clients. */
    trackUnhandledRemoteMessages: e.payload<
      Answer<TrackedEvents> & {readonly data: string; readonly isMindboxMsg: boolean}
    >(),

    watchPushes: e.payload('void'),
    createChannel: e.payload<Answer<unknown> & {readonly name: string}>(),
    /** Returns `null` on phones without push services. */
    getToken: e.payload<Answer<string | null>>(),
    watchToken: e.payload<Answer<string>>(),
    dismissAll: e.payload('void'),

    readPermission: e.payload<Answer<PushPermission>>(),
    /**
     * Shows the system's permission dialog. Customers who have refused it once are led to the phone's
     * settings.
     */
    turnOn: e.payload<Answer<PushPermission>>(),
  },
  EFFECTS_PREFIX,
);
