import {multiModule} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import type {Msg} from './messages';
import type {StateType} from './state';

export const EMultiRetailSearchScreens = {
  MULTI_RETAIL_SEARCH: 'MultiRetailSearch',
  PROMO_MULTI_RETAIL_SEARCH: 'PromoMultiRetailSearch',
} as const;

export const MODAL_SORT_MULTI_RETAIL = 'ModalSortMultiRetail';

export type MultiRetailSearchParams = {
  readonly shipAddress?: ShipAddress | null | undefined;
  /** Store that the customer came from. */
  readonly storeId?: number | undefined;
  /** Vertical of the screen that opens the search. With "restaurant", only restaurants are searched. */
  readonly vertical?: string | undefined;
  /** Kind of stores to search in. */
  readonly storesCategory?: string | undefined;
  readonly shippingMethod?: string | undefined;
  /** Query that is searched for at once. */
  readonly initialSearch?: string | undefined;
};

/** A promotion that runs in many stores: its categories and appearance. */
export type PromoMultiRetailSearchParams = Pick<MultiRetailSearchParams, 'shipAddress' | 'storeId'> & {
  readonly slug?: string | undefined;
  readonly categoryIds?: readonly number[] | undefined;
  readonly color?: string | undefined;
  readonly name?: string | undefined;
  readonly mobileImg?: string | undefined;
  readonly source?: string | undefined;
  readonly sourceScreen?: string | undefined;
  readonly variant?: string | undefined;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly MultiRetailSearch: MultiRetailSearchParams;
    readonly PromoMultiRetailSearch: PromoMultiRetailSearchParams;
    /** Bottom sheet with the sort order of an open search. */
    readonly [MODAL_SORT_MULTI_RETAIL]: {readonly instanceID: string};
  }
}

/** Each visit of the search has its own instance. */
export const multiSearch = multiModule<Msg, StateType, MultiRetailSearchParams>('fmodule-multi-search');
export const definitionId = multiSearch.moduleId;
