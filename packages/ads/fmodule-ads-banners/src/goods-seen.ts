import type {Effects, Env} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';
import {makeVendoTrackEffect} from './track';

type AdvertisedProduct = {readonly adsMeta?: {readonly impUrls: readonly string[]} | null | undefined};

/**
 * Tells advertisers that their products among `products` became visible. Callers must pass each product only
 * once.
 */
export const makeGoodsSeenEffect = (products: readonly AdvertisedProduct[], env: Env): Effects => {
  const entries = products.flatMap(({adsMeta}) => adsMeta?.impUrls ?? []);
  return entries.length > 0 ? makeVendoTrackEffect(entries, env) : none();
};
