import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

/** Bottom sheet with the sort orders of a product list. */
export const MODAL_PRODUCTS_LIST_SORT = 'ModalProductsListSort';

export type SortFlags = {readonly productsListInstanceId: string};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [MODAL_PRODUCTS_LIST_SORT]: {readonly flags: SortFlags};
  }
}

export const productsListSort = multiModule<Msg, State, SortFlags>('fmodule-products-list-sort');
