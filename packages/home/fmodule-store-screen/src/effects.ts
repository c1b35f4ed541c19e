import {e} from '@lmco/core-runtime';

export const effectMsgs = e.effects(
  {
    /** Sends the screen the state of its parts, now and after each change. */
    watchParts: e.payload('void'),
    /** Asks the advisers that come after the first `heard` ones. */
    hearAdvisers: e.payload<{readonly heard: number}>(),
  },
  'fmodule-store-screen/effects',
);
