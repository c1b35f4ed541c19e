import {e} from '@lmco/core-runtime';

export const effects = e.effects(
  {
    /** Reports when the delivery address may have changed, and once at the beginning. */
    followPlace: e.payload('void'),
    runCallback: e.payload('void'),
    forgetCallback: e.payload('void'),
  },
  'smodule-adult',
);
