import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {StateType} from './state';

type Retailer = {
  readonly id: number;
  readonly name: string;
  readonly appearance: {
    readonly logoImage: string;
    readonly miniLogoImage: string;
    readonly backgroundColor: string;
  };
};

/** Where the search was opened from, for analytics. */
export type SearchAnalyticsParams = {
  readonly source?: string | undefined;
  readonly storeId?: number | undefined;
  readonly sourceIdentifier?: unknown;
};

export type SearchParams = {
  /** The store to search in. */
  readonly storeId?: number | undefined;
  /** Limits the search to this category. */
  readonly taxonId?: number | string | undefined;
  readonly analyticsParams?: SearchAnalyticsParams | undefined;
  /** Can be used instead of `analyticsParams` if there is nothing else to report. */
  readonly source?: string | undefined;
  /** Retailer of the store, if that isn't the chosen store. */
  readonly retailer?: Retailer | undefined;
  readonly isSearchFromCart?: boolean | undefined;
  /** Shows a header in the colours of the retailer. */
  readonly isShowLockedSearchScreen?: boolean | undefined;
  /** Query to search for at once. An empty one finds all products. */
  readonly query?: string | undefined;
  /** The customer searches for a replacement for a product of an order. */
  readonly isPreReplacementsFlow?: boolean | undefined;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly SearchScreen: SearchParams;
  }
}

/** One instance for each open search. */
export const search = multiModule<Msg, StateType, SearchParams>('fmodule-search');
export const definitionId = search.moduleId;
