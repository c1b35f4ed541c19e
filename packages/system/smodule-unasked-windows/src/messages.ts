import type {AppStateChange} from '@lmco/core-device';
import type {Invoker, MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';

/** Windows that open without a press, in the order in which they may. */
export const UNASKED_WINDOWS = [
  'slides',
  'update',
  'address',
  'interests',
  'stadium',
  'business',
  'exchange',
  'announce',
  'goal',
  'adsSheet',
  'survey',
  'appRating',
  'campaign',
  'hint',
] as const;
export type UnaskedWindow = (typeof UNASKED_WINDOWS)[number];

export interface TurnRequest {
  readonly window: UnaskedWindow;
  /** The screens over which it may open. It waits until one of them is in front, and not for long. */
  readonly pages: readonly string[];
  /** Told once, when the window may open now. Never told, when its turn doesn't come. */
  readonly invoker: Invoker<undefined>;
}

export const msgs = m.messages({
  askForTurn: m.payload<TurnRequest>(),
  /** The window isn't due any more, or whoever asked has gone. */
  giveTurnBack: m.payload<{readonly window: UnaskedWindow}>(),
  screenChanged: m.payload('void'),
  /** With the key of its route. */
  pageTouched: m.payload<string>(),
  appStateChanged: m.payload<AppStateChange>(),
  /** Those who ask at the same time have all asked. */
  choose: m.payload('void'),
  customerLeft: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
