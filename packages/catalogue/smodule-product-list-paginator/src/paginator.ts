import type {HttpErrorImpl} from '@lmco/smodule-http';
import {makeCancelHttpEffect} from '@lmco/smodule-http';
import type {PaginationState, Paginator} from '@lmco/utils-paginator';
import {makePaginator} from '@lmco/utils-paginator';
import type {ListEnv, ProductListFetchParams} from './fetch-params';
import {
  appendPage,
  convertedPreReplacementRecsFetchData,
  convertedProductsListFetchData,
  type EntitiesPage,
  getIsEntitiesPage,
  type ProductListPageData,
} from './pages';
import type {ListOptions} from './product-entity';
import {requestEntities, requestReplacements} from './requests';

export type ListError = HttpErrorImpl | Error;
export type ProductsPagination = PaginationState<ProductListPageData, ListError>;

/**
 * Returns the key of the next request. Each request has its own key, which identifies late and duplicate
 * responses.
 */
const getNextKey = (key: string): string => {
  const at = key.lastIndexOf('/');
  return at === -1 ? `${key}/1` : `${key.slice(0, at)}/${Number(key.slice(at + 1)) + 1}`;
};

/**
 * Makes the paginator of a product list. `requestKey` is the key of the last request: a restart cancels that
 * request, and the next one gets the following key.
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
      appendPage(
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
