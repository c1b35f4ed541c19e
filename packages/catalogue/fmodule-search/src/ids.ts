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

/** From where the search was opened, for analytics. */
export type SearchAnalyticsParams = {
  readonly source?: string | undefined;
  readonly storeId?: number | undefined;
  readonly sourceIdentifier?: unknown;
};

export type SearchParams = {
  /** The store to search in. */
  readonly storeId?: number | undefined;
  /** Only in this category of its goods. */
  readonly taxonId?: number | string | undefined;
  readonly analyticsParams?: SearchAnalyticsParams | undefined;
  /** In place of `analyticsParams`, where nothing else is to be said. */
  readonly source?: string | undefined;
  /** Whose store it is, where that isn't the chosen one. */
  readonly retailer?: Retailer | undefined;
  readonly isSearchFromCart?: boolean | undefined;
  /** In the colours of the retailer. */
  readonly isShowLockedSearchScreen?: boolean | undefined;
  /** Shows at once what this finds; an empty one finds everything. */
  readonly query?: string | undefined;
  /** The customer looks for what may replace a product of an order. */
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
