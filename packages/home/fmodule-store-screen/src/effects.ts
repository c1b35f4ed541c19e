import {e} from '@lmco/core-runtime';

export const effectMsgs = e.effects(
  {
    /** Tells the page of every change of its parts, and how they are now. */
    watchParts: e.payload('void'),
    /** Finds what those would ask who come after so many others. */
    hearAdvisers: e.payload<{readonly heard: number}>(),
  },
  'fmodule-store-screen/effects',
);
