import type {Effects} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';
import {getPlacementId} from '@lmco/smodule-ads-root';
import {Paths, publicHttpApi} from '@lmco/smodule-http';
import {brandZoneStoresMsgs as msgs} from './messages';
import {StoresWithBrandZoneResponseSchema} from './server';
import type {ListKind} from './state';

export const effectMsgs = e.effects(
  {
    /** Sends the message after each change of the cart, until the instance ends. */
    subscribeToCartService: e.payload<{readonly msgType: string}>(),
  },
  '@lmco/smodule-ads-brand-zone-stores',
);

/** The large banner of a store. */
const bigBannerPlacementId = getPlacementId('BANNERS_RETAILER_MAIN');

/** Loads which of these stores have a large banner. Each kind of list has its own request. */
export const makeLoadStoresWithBrandZoneEffect = (
  requestId: string,
  storeIds: readonly number[],
  type: ListKind,
): Effects =>
  publicHttpApi.get({
    path: Paths.AdsStoresWithBrandZone(bigBannerPlacementId, {storeIds: storeIds.join(',')}),
    schema: StoresWithBrandZoneResponseSchema,
    requestId: `${requestId}/${type}`,
    replacesPrevious: true,
    isLowPriority: true,
    extra: {type},
    invoker: {moduleId: requestId, resultMsg: msgs.storesWithBrandZoneReceived.type},
  });
