import {e} from '@lmco/core-runtime';

export const cartEffectMsgs = e.effects(
  {
    /** Sends the message on every change of the cart until the instance ends. */
    subscribeToCartService: e.payload<{readonly msgType: string}>(),
  },
  '@lmco/fmodule-catalog/effects',
);
