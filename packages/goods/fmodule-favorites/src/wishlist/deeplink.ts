import {none} from '@lmco/core-runtime';
import {getLastShipAddressFromEnv} from '@lmco/smodule-chosen-store';
import {publicFavoritesApi} from '@lmco/smodule-favorites';
import type {LinkHandler} from '@lmco/smodule-root';
import {SHARED_WISHLIST_LINK} from './ids';

/** Without a key, the link opens the customer's own wishlist. */
export const handleDeepLinks: LinkHandler = {
  wakeUp: (env, {data: {deeplink}}) => {
    const [kind, sharingKey] = deeplink.pathFragments;
    return kind === SHARED_WISHLIST_LINK
      ? publicFavoritesApi.showSharedWishlist({sharingKey, address: getLastShipAddressFromEnv(env)})
      : none();
  },
};
