import {none} from '@lmco/core-runtime';
import {getLastShippingAddress} from '@lmco/smodule-current-order';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import type {LinkHandler} from '@lmco/smodule-root';
import {MODAL_BNPL_INSTALLMENT_INFO} from './ids';

export const handleDeeplinks: LinkHandler = {
  wakeUp: (env, {data: {deeplink}}) => {
    const [kind, page] = deeplink.pathFragments;
    // If the delivery address isn't known yet, the app asks for that first.
    if (!getLastShippingAddress(env) || kind !== 'profile' || page !== 'bnpl') return none();
    return makeNavigateEffect({
      name: MODAL_BNPL_INSTALLMENT_INFO,
      params: {source: 'deeplink', type: 'other', retailerId: 0, fromButton: 'other'},
    });
  },
};
