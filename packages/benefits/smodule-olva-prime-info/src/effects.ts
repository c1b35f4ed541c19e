import {e} from '@lmco/core-runtime';

export const effects = e.effects(
  {
    /** Events tell whether a subscriber did what they tell of. */
    notePrimeUser: e.payload<boolean>(),
  },
  'olva-prime-info',
);
