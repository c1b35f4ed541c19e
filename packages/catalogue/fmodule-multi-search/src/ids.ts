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
  /** To where the goods shall come. */
  readonly shipAddress?: ShipAddress | null | undefined;
  /** The store from which the customer comes. */
  readonly storeId?: number | undefined;
  /** Of the page that opens the search: "restaurant" looks only there. */
  readonly vertical?: string | undefined;
  /** The kind of shops that is looked through. */
  readonly storesCategory?: string | undefined;
  readonly shippingMethod?: string | undefined;
  /** Is searched for at once. */
  readonly initialSearch?: string | undefined;
};

/** A promotion that runs in many shops: its categories, and how it looks. */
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
    /** The way in which an open search sorts its goods. */
    readonly [MODAL_SORT_MULTI_RETAIL]: {readonly instanceID: string};
  }
}

/** One instance for each visit of the search. */
export const multiSearch = multiModule<Msg, StateType, MultiRetailSearchParams>('fmodule-multi-search');
export const definitionId = multiSearch.moduleId;
