import {none} from '@lmco/core-runtime';
import {getLastShipAddressFromEnv} from '@lmco/smodule-chosen-store';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import type {LinkHandler} from '@lmco/smodule-root';
import type {ProductSelectionFlags} from './ids';
import {DEEPLINK_NAME, EProductSelectionScreens} from './ids';

type OptionalParams = Pick<ProductSelectionFlags, 'additionalOrderParams'> & {
  readonly storeId?: number | string | undefined;
  readonly retailerId?: number | string | undefined;
};

/** "product_selection/<id>?store_id=…&retailer_id=…" */
export const deeplinkHandler: LinkHandler = {
  wakeUp: (env, {data: {deeplink, extra}}) => {
    const [kind, key] = deeplink.pathFragments;
    if (kind !== DEEPLINK_NAME || !key || !getLastShipAddressFromEnv(env)) return none();
    const {
      additionalOrderParams,
      storeId: from,
      retailerId: of,
      ...analyticsParams
    }: OptionalParams = Object(extra);
    const storeId = deeplink.query.storeId ?? from;
    const retailerId = deeplink.query.retailerId ?? of;
    return makeNavigateEffect({
      name: EProductSelectionScreens.PRODUCT_SELECTION,
      key,
      params: {
        flags: {
          productSelectionId: key,
          storeId: storeId === undefined ? undefined : Number(storeId) || 0,
          retailerId: retailerId === undefined ? undefined : String(retailerId),
          analyticsParams,
          additionalOrderParams,
        },
      },
    });
  },
};
