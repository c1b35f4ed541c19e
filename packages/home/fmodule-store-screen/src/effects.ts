import {e} from '@lmco/core-runtime';

export const effectMsgs = e.effects(
  {
    /** Tells the page of every change of its parts, and how they are now. */
    watchParts: e.payload('void'),
  },
  'fmodule-store-screen/effects',
);
