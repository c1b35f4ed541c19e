import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {FilterBarMsg, ProductsListState} from '@lmco/fmodule-products-list';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {NormalizedFacets} from '@lmco/smodule-product-facets';
import type {ProductFilter, ProductListFetchParams} from '@lmco/smodule-product-list-paginator';
import type {CountAnswer} from './server';

export type PressedOption = {readonly key: string; readonly value?: string | number | undefined};

type WithFetchParams = {readonly fetchParams: ProductListFetchParams};

export const msgs = m.messages({
  applyFilters: m.payload('void'),
  applyFiltersForCheckList: m.payload('void'),
  goBack: m.payload('void'),
  goBackFromCheckList: m.payload('void'),
  selectFilters: m.payload<PressedOption>(),
  selectFiltersFromCheckList: m.payload<PressedOption>(),
  setInitialFilters: m.payload<{readonly data: NormalizedFacets}>(),
  /** The list has changed. Carries its new state. */
  updateProductsList: m.payload<ProductsListState>(),
  /** Resets all facets, or only the one with this key. */
  resetSelectedFilters: m.payload<{readonly key?: string}>(),
  resetSelectedFiltersForCheckList: m.payload('void'),
  goToFiltersScreen: m.payload<WithFetchParams>(),
  goToDetailsFiltersScreen: m.payload<WithFetchParams & {readonly key: string}>(),
  goToChecklistFiltersScreen: m.payload<{readonly key: string}>(),
  loadedFetchFilters: m.payload<HttpAnswer<CountAnswer, ProductFilter>>(),
  productFilteredAnalytic: m.payload<Readonly<Record<string, unknown>>>(),
  startFiltersOpenFeedback: m.payload('void'),
});

/** Includes the messages of the filter bar above the list. */
export type Msg = MessageOf<typeof msgs> | FilterBarMsg;
