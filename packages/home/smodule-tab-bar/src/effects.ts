import {e} from '@lmco/core-runtime';
import type {ScreenName} from '@lmco/smodule-navigation';
import type {TabName} from './tabs';

export const effectMsgs = e.effects(
  {
    /** Closes what lies over the first screen of a stack. */
    closeOverFirst: e.payload<{readonly stackKey: string}>(),
    /** Leaves a tab with nothing but this screen, whichever tab shows. */
    beginAnew: e.payload<{readonly tab: TabName; readonly screen: ScreenName}>(),
  },
  'smodule-tab-bar/effects',
);
