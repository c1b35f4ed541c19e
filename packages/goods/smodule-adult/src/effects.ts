import {e} from '@lmco/core-runtime';

export const effects = e.effects(
  {
    /** Tells whenever the order or the cart may go to another place, and once at the beginning. */
    followPlace: e.payload('void'),
    runCallback: e.payload('void'),
    forgetCallback: e.payload('void'),
  },
  'smodule-adult',
);
