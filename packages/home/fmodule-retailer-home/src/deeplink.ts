import {none} from '@lmco/core-runtime';
import {EShippingMethodKind} from '@lmco/core-utils';
import {publicChosenStoreApi} from '@lmco/smodule-chosen-store';
import {getLastShippingAddress} from '@lmco/smodule-current-order';
import type {LinkHandler} from '@lmco/smodule-root';
import {makeAskForAddressEffect} from '@lmco/smodule-startup';

/** Handles the link "retailer/15", which opens the retailer's store at the customer's address. */
export const handleDeeplinks: LinkHandler = {
  wakeUp: (env, {data}) => {
    const [kind, retailerId, target] = data.deeplink.pathFragments;
    // Links to a product have their own handler.
    if (kind !== 'retailer' || !retailerId || target === 'product') return none();
    const address = getLastShippingAddress(env);
    const pickupStoreId = Number(data.deeplink.query.pickup) || undefined;
    if (address)
      return publicChosenStoreApi.selectStoreWithInitialDeeplink({
        retailerId,
        address,
        pickupStoreId,
        shippingMethod: pickupStoreId ? EShippingMethodKind.PICKUP : undefined,
        // External links must not change the cart. The app's own links do: with a promo code for pickup, the
        // customer also wants to collect the products that were meant for delivery.
        isByLink: !data.isOwn,
        deeplinkEvent: data,
      });
    return makeAskForAddressEffect(env);
  },
};
