import {multiModule} from '@lmco/core-runtime';
import type {ProductListFetchParams} from '@lmco/smodule-product-list-paginator';
import type {Msg} from './messages';
import type {State} from './state';

export const FILTERS_SCREEN = 'FiltersScreen';
export const FILTER_CHECKLIST = 'FilterChecklistScreen';
export const FILTERS_DETAILS_SCREEN = 'FILTERS_DETAILS_SCREEN';

/** Instance of the filters that the screen shows. */
type InstanceParams = {readonly instanceID: string};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [FILTERS_SCREEN]: InstanceParams;
    readonly [FILTER_CHECKLIST]: InstanceParams & {readonly facetKey: string};
    readonly [FILTERS_DETAILS_SCREEN]: InstanceParams & {readonly facetKey: string};
  }
}

export type FiltersFlags = {
  /** List that the filters apply to. */
  readonly productsListInstanceId: string;
  readonly fetchParams: ProductListFetchParams;
  /** The list searches for the query as typed, so the products are counted in the same way. */
  readonly disableSpellcheck?: boolean | undefined;
};

/** One instance for each list. It ends with the list. */
export const productsFilters = multiModule<Msg, State, FiltersFlags>('fmodule-products-filters');
export const {moduleId} = productsFilters;
