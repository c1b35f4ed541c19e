import type {EProductFilterInitiatedSourceType} from '@lmco/smodule-analytics';
import type {NormalizedFacets} from '@lmco/smodule-product-facets';
import type {
  ProductFilter,
  ProductListFetchParams,
  ProductsPagination,
} from '@lmco/smodule-product-list-paginator';
import type {UxFeedbackSourceForFilters} from '@lmco/smodule-user-feedback';

/** Selection on the filter screens that isn't applied to the list yet. */
export type NewFilters = {
  readonly values: ProductFilter;
  /** The number of products is being requested. */
  readonly isCounting: boolean;
  /** From the last response. `undefined` if the server didn't send it. */
  readonly total?: number | undefined;
  /** Facets with the product count of each option for the current selection. */
  readonly facets?: NormalizedFacets | undefined;
};

export type State = {
  /** Facets of the list as it is shown now. */
  readonly initialFiltersData: NormalizedFacets | null;
  readonly newFiltersData: NewFilters | null;
  /** No products match the current selection. */
  readonly isShowNotification: boolean;
  readonly applyedFilters: ProductFilter;
  /** Selection on the screen with all options of a facet. */
  readonly selectedCheckListFilters: ProductFilter;
  readonly sourceType: EProductFilterInitiatedSourceType;
  readonly fetchParams: ProductListFetchParams;
  readonly products: ProductsPagination | {readonly type: 'empty'; readonly data?: undefined};
  readonly uxFeedBackSource: UxFeedbackSourceForFilters;
};
