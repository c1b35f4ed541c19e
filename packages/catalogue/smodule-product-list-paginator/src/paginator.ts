import type {HttpErrorImpl} from '@lmco/smodule-http';
import {makeCancelHttpEffect} from '@lmco/smodule-http';
import type {PaginationState, Paginator} from '@lmco/utils-paginator';
import {makePaginator} from '@lmco/utils-paginator';
import type {ListEnv, ProductListFetchParams} from './fetch-params';
import {
  convertedPreReplacementRecsFetchData,
  convertedProductsListFetchData,
  type EntitiesPage,
  getIsEntitiesPage,
  joinPages,
  type ProductListPageData,
} from './pages';
import type {ListOptions} from './product-entity';
import {requestEntities, requestReplacements} from './requests';

export type ListError = HttpErrorImpl | Error;
export type ProductsPagination = PaginationState<ProductListPageData, ListError>;

/** Each request has a key of its own: by it an answer that comes late, or twice, is told from the one awaited. */
const getNextKey = (key: string): string => {
  const at = key.lastIndexOf('/');
  return at === -1 ? `${key}/1` : `${key.slice(0, at)}/${Number(key.slice(at + 1)) + 1}`;
};

/**
 * Moves a list of products. `requestKey` is that of the last request: a restart stops it, and the next request goes out
 * under the key after it.
 */
export const makeProductListPaginator = (
  env: ListEnv,
  requestKey: string,
  fetchParams: ProductListFetchParams,
  options: ListOptions,
): Paginator<EntitiesPage, ProductListPageData, ListError> => {
  const storeId = fetchParams.storeId ?? env.flags.fetchParams.storeId;
  return makePaginator({
    makeRequestEffect: pages => {
      const requestId = getNextKey(requestKey);
      const request = env.flags.type === 'pre_replacement' ? requestReplacements : requestEntities;
      return {effect: request(env, requestId, fetchParams, pages), requestId};
    },
    makeCancelEffect: () => makeCancelHttpEffect(requestKey),
    mergePage: (page, pages) =>
      joinPages(
        getIsEntitiesPage(page)
          ? convertedProductsListFetchData(page, env, options, storeId, pages?.meta.offset)
          : convertedPreReplacementRecsFetchData(page, env, options, storeId),
        pages,
      ),
    isEmpty: ({entities}) => entities.length === 0,
    isFull: ({isComplete}) => isComplete,
    count: ({productsData}) => productsData.length,
  });
};
