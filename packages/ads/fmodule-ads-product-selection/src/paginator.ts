import type {Env} from '@lmco/core-runtime';
import {makeCancelHttpEffect, Paths, publicHttpApi} from '@lmco/smodule-http';
import {INITIAL_SORT_KEY} from '@lmco/smodule-product-facets';
import type {ListError, ProductListPageData} from '@lmco/smodule-product-list-paginator';
import {
  appendPage,
  convertedProductsListFetchData,
  prepareFetchParams,
} from '@lmco/smodule-product-list-paginator';
import type {Paginator} from '@lmco/utils-paginator';
import {makePaginator} from '@lmco/utils-paginator';
import type {ProductSelectionFlags} from './ids';
import {DEFAULT_PER_PAGE, THREE_PRODUCTS_CHUNK_SIZE} from './ids';
import {adsProductSelectionMsgs as msgs} from './messages';
import type {ProductsAnswer} from './server';
import {ProductsResultDTOSchema} from './server';
import type {ProductSelectionState as State} from './state';

type LoadedPages = Pick<ProductListPageData, 'meta'> | undefined;

export const getProductSelectionListFetchQuery = (fetchParams: State['fetchParams'], pages: LoadedPages) => ({
  ...prepareFetchParams(fetchParams, undefined),
  sort: fetchParams.sort ?? INITIAL_SORT_KEY,
  productsOffset: pages?.meta.offset ?? 0,
  limit: pages?.meta.limit ?? DEFAULT_PER_PAGE,
});

/** Each request has its own key, so that late responses can be recognised. */
const getNextKey = (id: string, last: string): string => `${id}/${Number(last.split('/').at(-1)) + 1}`;

/** Loads the products of a selection page by page. */
export const makeProductListPaginator = (
  env: Env<ProductSelectionFlags>,
  {requestKey, fetchParams, isBmplDiscountEnabled, isDisableAllOV, isAdsThreeGoodsCollection}: State,
): Paginator<ProductsAnswer, ProductListPageData, ListError> =>
  makePaginator({
    makeRequestEffect: pages => {
      const requestId = getNextKey(env.id, requestKey);
      return {
        requestId,
        effect: publicHttpApi.get({
          path: Paths.productSelection.ProductSelection(
            getProductSelectionListFetchQuery(fetchParams, pages),
          ),
          schema: ProductsResultDTOSchema,
          requestId,
          extra: requestId,
          invoker: {moduleId: env.id, resultMsg: msgs.receiveProducts.type},
        }),
      };
    },
    makeCancelEffect: () => makeCancelHttpEffect(requestKey),
    mergePage: ({meta, ...page}, before) => {
      const allPages = appendPage(
        convertedProductsListFetchData(
          {
            ...page,
            meta: {offset: meta.productsOffset, total: meta.productsTotalCount},
            spellcheck: undefined,
          },
          {state: env.state, flags: {}},
          {
            isBmplDiscountEnabled,
            isDisableAllOV,
            isProductCardRedesign: false,
            isCatalogFeedbacksCarouselEnabled: false,
          },
          fetchParams.storeId,
          before?.meta.offset,
        ),
        before,
        isAdsThreeGoodsCollection ? THREE_PRODUCTS_CHUNK_SIZE : undefined,
      );
      return {...allPages, meta: {...allPages.meta, limit: meta.limit}};
    },
    isEmpty: ({entities}) => entities.length === 0,
    isFull: ({isComplete}) => isComplete,
    count: ({productsData}) => productsData.length,
  });
