import type {AppStateChange} from '@lmco/core-device';
import type {Invoker, MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {ScreenName} from '@lmco/smodule-navigation';

/** Pop-ups that open without a press, ordered by priority. */
export const POP_UPS = [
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
export type PopUp = (typeof POP_UPS)[number];

export interface PopUpRequest {
  readonly window: PopUp;
  /** The screens over which the pop-up may open. It waits until one of them is in front, but not for long. */
  readonly pages: readonly string[];
  /**
   * The screen that the pop-up opens. Its code is loaded first. Otherwise, an empty screen would catch the
   * presses of a customer who still sees the previous one. `undefined` for hints, which open no screen.
   */
  readonly screen: ScreenName | undefined;
  /** Receives a message once, when the pop-up may open. Receives none if its turn doesn't come. */
  readonly invoker: Invoker<undefined>;
}

export const msgs = m.messages({
  requestPopUp: m.payload<PopUpRequest>(),
  /** The pop-up isn't needed any more, or the module that requested it has ended. */
  cancelPopUp: m.payload<{readonly window: PopUp}>(),
  /** The code of the pop-up's screen has been loaded. */
  screenLoaded: m.payload<{readonly window: PopUp}>(),
  screenChanged: m.payload('void'),
  /** Contains the key of the screen's route. */
  pageTouched: m.payload<string>(),
  appStateChanged: m.payload<AppStateChange>(),
  /** All modules that request a pop-up at the same time have done so. */
  choiceDue: m.payload('void'),
  choosePopUp: m.payload('void'),
  customerLeft: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;
