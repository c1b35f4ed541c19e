import {none} from '@lmco/core-runtime';
import {
  getChosenStoreFromEnv,
  getChosenStoreIdFromEnv,
  getLastShipAddressFromEnv,
} from '@lmco/smodule-chosen-store';
import type {LinkHandler} from '@lmco/smodule-root';
import {publicSnackbarApi} from '@lmco/smodule-snackbar';
import {makeNavigateToBrandPageEffect} from './effects';
import {DEEPLINK_NAME} from './ids';
import {t} from './texts';

/**
 * "brandpage/<id>?store_id=…&retailer_id=…". The store that the customer has chosen wins over that of the
 * link.
 */
export const handleDeeplink: LinkHandler = {
  wakeUp: (env, {data: {deeplink, extra}}) => {
    const [kind, brandPageId] = deeplink.pathFragments;
    if (kind !== DEEPLINK_NAME) return none();
    if (!env.isAuthorized) return publicSnackbarApi.showSnackbar({text: t('notAuthorized')});
    const storeId = getChosenStoreIdFromEnv(env) ?? deeplink.query.storeId;
    const retailerId = getChosenStoreFromEnv(env)?.retailerId ?? deeplink.query.retailerId;
    if (!brandPageId || !storeId || !retailerId || !getLastShipAddressFromEnv(env)) return none();
    return makeNavigateToBrandPageEffect({
      brandPageId,
      storeId: Number(storeId) || 0,
      retailerId,
      additionalAnalytic: extra,
    });
  },
};
