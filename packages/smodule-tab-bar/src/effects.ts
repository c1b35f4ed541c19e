import {e} from '@lmco/core-runtime';

export const effectMsgs = e.effects(
  {
    /** Closes what lies over the first screen of a stack. */
    closeOverFirst: e.payload<{readonly stackKey: string}>(),
  },
  'smodule-tab-bar/effects',
);
