import type {NormalizedFacets} from '@lmco/smodule-product-facets';
import type {ProductListFetchParams} from '@lmco/smodule-product-list-paginator';
import {productsFilters} from './ids';
import {msgs} from './messages';

export const filtersPublicApi = {
  /** Passes on the facets of a page that has loaded. */
  setInitialFilters: (data: NormalizedFacets, instanceId: string) =>
    productsFilters.send(msgs.setInitialFilters({data}), instanceId),
  /** Opens the options of one facet. */
  goToDetailsScreen: (key: string, instanceId: string, fetchParams: ProductListFetchParams) =>
    productsFilters.send(msgs.goToDetailsFiltersScreen({key, fetchParams}), instanceId),
  /** Opens all facets. */
  goToFiltersScreen: (instanceId: string, fetchParams: ProductListFetchParams) =>
    productsFilters.send(msgs.goToFiltersScreen({fetchParams}), instanceId),
  productFilteredAnalytic: (instanceId: string, data: Readonly<Record<string, unknown>>) =>
    productsFilters.send(msgs.productFilteredAnalytic(data), instanceId),
};
