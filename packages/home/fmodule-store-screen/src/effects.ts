import {e} from '@lmco/core-runtime';

export const effectMsgs = e.effects(
  {
    /** Sends the screen the state of its parts, now and after each change. */
    watchParts: e.payload('void'),
    /** Collects the prompts that follow those already handled. */
    loadPrompts: e.payload<{readonly handledCount: number}>(),
  },
  'fmodule-store-screen/effects',
);
