import {makeDispatchEffect, none} from '@lmco/core-runtime';
import {EShippingMethodKind} from '@lmco/core-utils';
import {publicChosenStoreApi} from '@lmco/smodule-chosen-store';
import {getLastShippingAddress} from '@lmco/smodule-current-order';
import type {LinkHandler} from '@lmco/smodule-root';
import {isAskedForAddress, makeHandleStartupMsg, instanceModuleId as startupId} from '@lmco/smodule-startup';

/** "retailer/15" opens the shop's store at the customer's address. */
export const handleDeeplinks: LinkHandler = {
  wakeUp: (env, {data}) => {
    const [kind, retailerId, target] = data.deeplink.pathFragments;
    // A link to a product is for the product's own handler.
    if (kind !== 'retailer' || !retailerId || target === 'product') return none();
    const address = getLastShippingAddress(env);
    const pickupStoreId = Number(data.deeplink.query.pickup) || undefined;
    if (address)
      return publicChosenStoreApi.selectStoreWithInitialDeeplink({
        retailerId,
        address,
        pickupStoreId,
        shippingMethod: pickupStoreId ? EShippingMethodKind.PICKUP : undefined,
        // Who goes shopping with a code for collected orders wants the goods that are to be brought there too.
        isByLink: !data.isOwn,
        deeplinkEvent: data,
      });
    // Who is asked for the address already must not lose what they have typed.
    return isAskedForAddress(env) ? none() : makeDispatchEffect(makeHandleStartupMsg(), startupId);
  },
};
