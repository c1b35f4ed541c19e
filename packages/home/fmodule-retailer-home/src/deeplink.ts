import {none} from '@lmco/core-runtime';
import {EShippingMethodKind} from '@lmco/core-utils';
import {publicChosenStoreApi} from '@lmco/smodule-chosen-store';
import {getLastShippingAddress} from '@lmco/smodule-current-order';
import type {LinkHandler} from '@lmco/smodule-root';
import {makeAskForAddressEffect} from '@lmco/smodule-startup';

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
    return makeAskForAddressEffect(env);
  },
};
