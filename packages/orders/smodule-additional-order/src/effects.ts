import {e} from '@lmco/core-runtime';
import type {LeftStack, MergeRequest} from './messages';

export const EFFECTS = 'smodule-additional-order/effects';

export const effects = e.effects(
  {
    /** Answers with `cartSettled` when all that the customer put into the cart has reached it. */
    settleCart: e.payload<MergeRequest>(),
    refetchCart: e.payload('void'),
    /** Answers with `stackLeft` once the shop of the order is closed, even if it never came to be drawn. */
    followStack: e.payload<LeftStack>(),
    setIsMerge: e.payload<boolean>(),
  },
  EFFECTS,
);
