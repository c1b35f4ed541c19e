import {e} from '@lmco/core-runtime';
import type {ScreenName} from '@lmco/smodule-navigation';
import type {PopUp} from './messages';

export const effects = e.effects(
  {
    watchScreenAndTouches: e.payload('void'),
    loadScreen: e.payload<{readonly window: PopUp; readonly screen: ScreenName}>(),
    /** Chooses after the presses that wait behind other work of a busy phone, so that they count too. */
    chooseWhenIdle: e.payload('void'),
  },
  '@smodule-unasked-windows',
);
