import type {Env} from '@lmco/core-runtime';
import type {AdsParams} from '@lmco/smodule-ads-root';
import {getPlacementId, getSiteId} from '@lmco/smodule-ads-root';
import {getUserIdFromEnv} from '@lmco/smodule-auth';
import type {AdsFlags} from './flags';

/** Returns the parameters by which the ads server chooses ads. */
export const getLoadAdsParams = (
  env: Env<AdsFlags>,
  {
    placement,
    storeId,
    categoryId,
    searchQuery,
    brandPageId,
    shippingMethodKind,
  }: Pick<
    AdsFlags,
    'placement' | 'storeId' | 'categoryId' | 'searchQuery' | 'brandPageId' | 'shippingMethodKind'
  > = env.flags,
): AdsParams => ({
  placementId: getPlacementId(placement),
  siteId: getSiteId(placement),
  userId: getUserIdFromEnv(env),
  storeId,
  categoryId,
  searchQuery,
  brandPageId,
  shippingMethodKind,
});
