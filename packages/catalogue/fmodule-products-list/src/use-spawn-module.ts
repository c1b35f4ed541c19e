import {getSupervisor} from '@lmco/core-runtime';
import {runDuringRender, useDisposeWithRoute} from '@lmco/core-runtime/views';
import {isEqual} from '@lmco/core-utils';
import type {ProductListFetchParams} from '@lmco/smodule-product-list-paginator';
import {NO_STORE_ID} from '@lmco/smodule-product-list-paginator';
import {useRef} from 'react';
import type {ProductsListFlags} from './ids';
import {moduleDefinition} from './module';

type ListParams = Omit<ProductsListFlags, 'fetchParams'> &
  Omit<ProductListFetchParams, 'q' | 'referer'> & {
    readonly query?: string | undefined;
    /** The screen that opened the list. */
    readonly adsIdentityReferer?: string | undefined;
  };

const toFlags = (params: ListParams): ProductsListFlags => {
  const {storeId = NO_STORE_ID, taxonId, query, label, productCentricSource, lat, lon, ...others} = params;
  const {shippingMethod, filter, sort, adsIdentityReferer, source = 'category', ...flags} = others;
  const place = {lat, lon, shippingMethod};
  return {
    ...flags,
    source,
    fetchParams: {
      storeId,
      taxonId,
      q: query,
      label,
      productCentricSource,
      ...place,
      filter,
      sort,
      referer: adsIdentityReferer,
    },
  };
};

const start = (comparedParams: object, params: ListParams) => {
  const [instanceID, store] = runDuringRender(() => getSupervisor().spawn(moduleDefinition, toFlags(params)));
  return {comparedParams, list: {instanceID, store}};
};

/**
 * Starts the list that a view shows, and ends it with the view. Other parameters start another list. They are
 * compared by value, so they may be written inline. Only analytics parameters may change without a restart.
 */
export const useSpawnModule = (params: ListParams) => {
  const {source: _, searchAnalyticParams: __, ...comparedParams} = params;
  const shown = useRef<ReturnType<typeof start>>(undefined);
  if (!shown.current || !isEqual(shown.current.comparedParams, comparedParams))
    shown.current = start(comparedParams, params);
  const {list} = shown.current;
  useDisposeWithRoute(list.instanceID);
  return list;
};
