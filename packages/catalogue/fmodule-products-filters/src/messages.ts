import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {FilterBarMsg, ProductsListState} from '@lmco/fmodule-products-list';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {NormalizedFacets} from '@lmco/smodule-product-facets';
import type {ProductFilter, ProductListFetchParams} from '@lmco/smodule-product-list-paginator';
import type {CountAnswer} from './server';

/** An option of a facet that the customer presses. */
export type Choice = {readonly key: string; readonly value?: string | number | undefined};

type OfList = {readonly fetchParams: ProductListFetchParams};

export const msgs = m.messages({
  applyFilters: m.payload('void'),
  applyFiltersForCheckList: m.payload('void'),
  goBack: m.payload('void'),
  goBackFromCheckList: m.payload('void'),
  selectFilters: m.payload<Choice>(),
  selectFiltersFromCheckList: m.payload<Choice>(),
  setInitialFilters: m.payload<{readonly data: NormalizedFacets}>(),
  /** The list has changed: its state comes along. */
  updateProductsList: m.payload<ProductsListState>(),
  /** All of them, or those of one facet. */
  resetSelectedFilters: m.payload<{readonly key?: string}>(),
  resetSelectedFiltersForCheckList: m.payload('void'),
  goToFiltersScreen: m.payload<OfList>(),
  goToDetailsFiltersScreen: m.payload<OfList & {readonly key: string}>(),
  goToChecklistFiltersScreen: m.payload<{readonly key: string}>(),
  loadedFetchFilters: m.payload<HttpAnswer<CountAnswer, ProductFilter>>(),
  productFilteredAnalytic: m.payload<Readonly<Record<string, unknown>>>(),
  startFiltersOpenFeedback: m.payload('void'),
});

/** The bar above the list speaks to the module, too. */
export type Msg = MessageOf<typeof msgs> | FilterBarMsg;
