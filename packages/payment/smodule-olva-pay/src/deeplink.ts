import {none} from '@lmco/core-runtime';
import type {LinkHandler} from '@lmco/smodule-root';
import {olvaPay} from './ids';
import {LINK_KINDS} from './kinds';
import {makeCreatePaymentCheckMsg} from './messages';

/** The bank's app has sent the customer back. Only the server knows the result of the payment. */
export const handleDeeplinks: LinkHandler = {
  wakeUp: (_env, {data: {deeplink}}) =>
    LINK_KINDS.includes(deeplink.pathFragments[0] ?? '')
      ? [olvaPay.start(), olvaPay.send(makeCreatePaymentCheckMsg())]
      : none(),
};
