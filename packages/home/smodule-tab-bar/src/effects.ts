import {e} from '@lmco/core-runtime';
import type {ScreenName} from '@lmco/smodule-navigation';
import type {TabName} from './tabs';

export const effectMsgs = e.effects(
  {
    /** Closes all screens above the first one of a stack. */
    popToFirstScreen: e.payload<{readonly stackKey: string}>(),
    /** Resets a tab to this screen alone, even if the tab isn't visible. */
    resetTab: e.payload<{readonly tab: TabName; readonly screen: ScreenName}>(),
  },
  'smodule-tab-bar/effects',
);
