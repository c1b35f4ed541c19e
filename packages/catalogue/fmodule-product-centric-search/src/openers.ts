import type {Effects, Env} from '@lmco/core-runtime';
import type {Point} from '@lmco/core-utils';
import {getLastShippingAddress} from '@lmco/smodule-current-order';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import type {ProductCentricSearchFlags} from './ids';
import {PRODUCT_CENTRIC_SEARCH_SCREEN} from './ids';

export const openProductCentricSearch = (flags: ProductCentricSearchFlags): Effects =>
  makeNavigateEffect({name: PRODUCT_CENTRIC_SEARCH_SCREEN, params: {flags}});

type Category = Partial<Point> & {
  readonly storeId?: number | undefined;
  readonly label?: string | undefined;
  readonly taxonId?: number | string | undefined;
};

/**
 * Opens the search from a category of all stores of a kind. `undefined` for a single store, which has its own
 * search.
 */
export const openSearchFromCategory = (
  {storeId, label, lat, lon, taxonId}: Category,
  env: Pick<Env, 'state'>,
): Effects | undefined =>
  storeId || !label || lat === undefined || lon === undefined
    ? undefined
    : openProductCentricSearch({
        storeLabel: label,
        address: {city: '', street: '', building: '', ...getLastShippingAddress(env), lat, lon},
        analyticsParams: {searchMultiretailSource: 'category', selectedCategoryId: taxonId},
      });
