import type {EProductFilterInitiatedSourceType} from '@lmco/smodule-analytics';
import type {NormalizedFacets} from '@lmco/smodule-product-facets';
import type {
  ProductFilter,
  ProductListFetchParams,
  ProductsPagination,
} from '@lmco/smodule-product-list-paginator';
import type {UxFeedbackSourceForFilters} from '@lmco/smodule-user-feedback';

/** What the customer is choosing, while the list still shows what was chosen before. */
export type NewFilters = {
  readonly values: ProductFilter;
  /** The service is being asked how many products there are. */
  readonly isCounting: boolean;
  /** Of the last answer; nothing when the service didn't say. */
  readonly total?: number | undefined;
  /** With the counts that options have beside what is being chosen. */
  readonly facets?: NormalizedFacets | undefined;
};

export type State = {
  /** The facets of the list as it is. */
  readonly initialFiltersData: NormalizedFacets | null;
  readonly newFiltersData: NewFilters | null;
  /** Nothing is found by what is being chosen. */
  readonly isShowNotification: boolean;
  readonly applyedFilters: ProductFilter;
  /** What is ticked on the page with all options of a facet. */
  readonly selectedCheckListFilters: ProductFilter;
  readonly sourceType: EProductFilterInitiatedSourceType;
  readonly fetchParams: ProductListFetchParams;
  readonly products: ProductsPagination | {readonly type: 'empty'; readonly data?: undefined};
  readonly uxFeedBackSource: UxFeedbackSourceForFilters;
};
