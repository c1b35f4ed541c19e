import {none} from '@lmco/core-runtime';
import {EAddressSource} from '@lmco/smodule-analytics';
import {getLastShippingAddress} from '@lmco/smodule-current-order';
import {makeNavigateEffect, storeScreenName} from '@lmco/smodule-navigation';
import type {LinkHandler} from '@lmco/smodule-root';

export const handleDeepLinks: LinkHandler = {
  wakeUp: (env, {data}) =>
    data.deeplink.pathFragments[0] === 'main_page' && getLastShippingAddress(env)
      ? makeNavigateEffect({
          name: storeScreenName,
          params: {analyticsParams: {source: EAddressSource.deeplink}},
        })
      : none(),
};
