import {none} from '@lmco/core-runtime';
import type {LinkHandler} from '@lmco/smodule-root';
import {olvaPay} from './ids';
import {LINK_KINDS} from './kinds';
import {makeCreatePaymentCheckMsg} from './messages';

/** The bank's app has led back. What came of the payment only the service knows. */
export const handleDeeplinks: LinkHandler = {
  wakeUp: (_env, {data: {deeplink}}) =>
    LINK_KINDS.includes(deeplink.pathFragments[0] ?? '') ? olvaPay.send(makeCreatePaymentCheckMsg()) : none(),
};
