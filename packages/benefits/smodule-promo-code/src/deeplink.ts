import {none} from '@lmco/core-runtime';
import type {LinkHandler} from '@lmco/smodule-root';
import {publicPromoCodeApi} from './api';
import {promoCode} from './ids';
import {readLinkedPromoCode} from './linked-code';

export const deeplinkHandler: LinkHandler = {
  wakeUp: (env, {data: {deeplink}}) => {
    const code = readLinkedPromoCode(deeplink);
    // Those links show what the code gives instead.
    if (!code || deeplink.query.promoModal === 'true') return none();
    return [
      promoCode.start(),
      // A dead one must not take the place of one that works.
      publicPromoCodeApi.copyPromoCodeWithValidate({
        promoCode: code,
        // The checkout says itself that it has applied the code.
        showSnackbar: env.currentRoute?.name !== 'FastCheckoutScreen',
        analyticsParams: {source: 'Deeplink'},
      }),
    ];
  },
};
