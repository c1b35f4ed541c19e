import type {SortOption} from '@lmco/smodule-product-facets';
import type {
  AdsEntity,
  ListOptions,
  ProductListFetchParams,
  ProductsState,
} from '@lmco/smodule-product-list-paginator';
import {getProductsData} from '@lmco/smodule-product-list-paginator';
import {isEmpty, isEmptyError} from '@lmco/utils-paginator';

export type ProductsListState = ProductsState &
  ListOptions & {
    readonly title?: string | undefined;
    readonly subTitle?: string | undefined;
    readonly fetchParams: ProductListFetchParams;
    /** Available sort orders. */
    readonly sort: readonly SortOption[];
    /** Key of the last request. */
    readonly keyForLegacyFilters: string;
    /** The next page has failed and will be requested again. */
    readonly willRetryNextPage: boolean;

    // Instances that the list has started. Empty until they run.
    readonly instanceIdBadgesModule: string;
    readonly instanceIdFiltersModule: string;
    /** Shelf of advertised products. It starts with the first page. */
    readonly instanceIdADSShelfCarouselModule: string;
    readonly isAdsShelfStarted?: boolean;
    readonly hasAdsShelfProducts?: boolean;
    readonly instanceIdComplementaryRecs?: string | undefined;
    readonly instanceIdFeedbackCarousel?: string | undefined;
    readonly spawnedAdsBanners: readonly AdsEntity[];
    /** Advertised products whose view was already reported to the advertiser. */
    readonly reportedProductIds?: readonly string[];
    readonly isComplementaryRecsVisible: boolean;

    /** In a list of several stores: the product that was added last, and on which screen. */
    readonly added?: {readonly productId: string; readonly routeKey: string | undefined} | undefined;
    /** Stores whose other products were already shown in the bottom sheet. */
    readonly introducedStoreIds: readonly number[];
  };

export const isFiltered = ({fetchParams}: Pick<ProductsListState, 'fetchParams'>): boolean =>
  Object.values(fetchParams.filter ?? {}).some(values => values.length > 0);

/** Whether the filter bar has something to offer, or may have after the first products have loaded. */
export const canBeFiltered = (
  state: Pick<ProductsListState, 'products' | 'sort' | 'fetchParams'>,
): boolean => {
  const {products, sort} = state;
  if (isFiltered(state)) return true;
  if (isEmptyError(products)) return sort.length > 0;
  return !isEmpty(products) && getProductsData(state)?.normalizeFacets.facetKeys.length !== 0;
};
