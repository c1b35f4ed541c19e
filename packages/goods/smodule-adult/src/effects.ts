import {e} from '@lmco/core-runtime';

export const effects = e.effects(
  {
    /** Reports when the delivery address may have changed, and once at the beginning. */
    watchAddress: e.payload('void'),
    runCallback: e.payload('void'),
    clearCallback: e.payload('void'),
  },
  'smodule-adult',
);
