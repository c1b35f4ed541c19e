import {e} from '@lmco/core-runtime';
import type {ClosedStack, MergeRequest} from './messages';

export const EFFECTS = 'smodule-additional-order/effects';

export const effects = e.effects(
  {
    /**
     * Dispatches `cartSettled` when everything that the customer has put into the cart has reached the
     * server.
     */
    waitForCart: e.payload<MergeRequest>(),
    refetchCart: e.payload('void'),
    /** Dispatches `stackLeft` once the store of the order is closed, even if it was never rendered. */
    watchStack: e.payload<ClosedStack>(),
    setIsMerge: e.payload<boolean>(),
  },
  EFFECTS,
);
