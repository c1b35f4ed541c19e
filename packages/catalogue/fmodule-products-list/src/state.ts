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
    /** What the list shows now. */
    readonly fetchParams: ProductListFetchParams;
    /** The ways to sort it. */
    readonly sort: readonly SortOption[];
    /** Of the last request. */
    readonly keyForLegacyFilters: string;
    /** The next page has failed and will be asked for again. */
    readonly isNextPageDelayed: boolean;

    // Instances that the list has started; empty while there is none.
    readonly instanceIdBadgesModule: string;
    readonly instanceIdFiltersModule: string;
    /** Advertised goods: it begins with the first page. */
    readonly instanceIdADSShelfCarouselModule: string;
    readonly isAdsShelfBegun?: boolean;
    /** There are some. */
    readonly isAdsShelfReady?: boolean;
    readonly instanceIdComplementaryRecs?: string | undefined;
    readonly instanceIdFeedbackCarousel?: string | undefined;
    readonly spawnedAdsBanners: readonly AdsEntity[];
    /** Advertised products of which the advertiser knows that they were seen. */
    readonly toldProductIds?: readonly string[];
    readonly isComplementaryRecsVisible: boolean;

    /** Among goods of several shops: what was put into the cart last, and the page on which. */
    readonly added?: {readonly productId: string; readonly routeKey: string | undefined} | undefined;
    /** The shops that have been introduced, each with what else it has. */
    readonly introducedStoreIds: readonly number[];
  };

/** The customer has narrowed the list. */
export const isFiltered = ({fetchParams}: Pick<ProductsListState, 'fetchParams'>): boolean =>
  Object.values(fetchParams.filter ?? {}).some(values => values.length > 0);

/** The bar of chips has something to offer, or may have once the first goods are there. */
export const canBeNarrowed = (
  state: Pick<ProductsListState, 'products' | 'sort' | 'fetchParams'>,
): boolean => {
  const {products, sort} = state;
  if (isFiltered(state)) return true;
  if (isEmptyError(products)) return sort.length > 0;
  return !isEmpty(products) && getProductsData(state)?.normalizeFacets.facetKeys.length !== 0;
};
