import {none} from '@lmco/core-runtime';
import type {LinkHandler} from '@lmco/smodule-root';
import {publicPromoCodeApi} from './api';
import {promoCode} from './ids';
import {readLinkedPromoCode} from './linked-code';

export const deeplinkHandler: LinkHandler = {
  wakeUp: (env, {data: {deeplink}}) => {
    const code = readLinkedPromoCode(deeplink);
    // Links with `promoModal` show the details of the code instead.
    if (!code || deeplink.query.promoModal === 'true') return none();
    return [
      promoCode.start(),
      // The code is validated first, because an invalid one must not replace one that works.
      publicPromoCodeApi.copyPromoCodeWithValidate({
        promoCode: code,
        // The checkout shows its own message when it has applied the code.
        showSnackbar: env.currentRoute?.name !== 'FastCheckoutScreen',
        analyticsParams: {source: 'Deeplink'},
      }),
    ];
  },
};
