import type {AnswerType, Result} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';
import type {PushNotification} from '@lmco/smodule-root';
import type {PushPermission, PushStage} from './platform.types';

export const EFFECTS_PREFIX = '@smodule-push-notifications';

/** What the native side has made of a list of stored events. */
export type TrackedEvents = Result<{readonly isMindboxMsg: boolean}>;

type Answer<Data> = {readonly resultMsg: AnswerType<Data>};

export const effects = e.effects(
  {
    /** Tells the asking instance of pushes that come while the app runs, for as long as it lives. */
    addRemoteMsgListener: e.payload<Answer<PushNotification> & {readonly stage?: PushStage}>(),
    removeRemoteMsgListener: e.payload('void'),
    /** Hands events of pushes that came while no code of the app ran to the push clients. */
    trackUnhandledRemoteMessages: e.payload<
      Answer<TrackedEvents> & {readonly data: string; readonly isMindboxMsg: boolean}
    >(),

    watchPushes: e.payload('void'),
    createChannel: e.payload<Answer<unknown> & {readonly name: string}>(),
    /** Answers with null on phones without push services. */
    getToken: e.payload<Answer<string | null>>(),
    watchToken: e.payload<Answer<string>>(),
    dismissAll: e.payload('void'),

    readPermission: e.payload<Answer<PushPermission>>(),
    /** Asks the system's question; whoever has refused it once is led to the phone's settings. */
    turnOn: e.payload<Answer<PushPermission>>(),
  },
  EFFECTS_PREFIX,
);
