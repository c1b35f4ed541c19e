import {multiModule} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import type {Msg} from './messages';
import type {State} from './state';

export const PRODUCT_CENTRIC_SEARCH_SCREEN = 'PRODUCT_CENTRIC_SEARCH_SCREEN';

export const HEADER_HEIGHT = 56;
/** More would only push each other under the keyboard. */
export const SEGGESTIONS_NUMBER = 5;

export type ProductCentricSearchFlags = {
  /** The store whose popular queries are offered. */
  readonly sidForSuggestion?: string | undefined;
  /** The kind of stores to search in. */
  readonly storeLabel: string;
  /** Where the goods are to go. */
  readonly address: ShipAddress;
  readonly analyticsParams: {
    /** "category" when the search began in one. */
    readonly searchMultiretailSource?: string | undefined;
    readonly selectedCategoryId?: number | string | undefined;
  };
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [PRODUCT_CENTRIC_SEARCH_SCREEN]: {
      readonly flags: ProductCentricSearchFlags;
      readonly screenTestID?: string;
    };
  }
}

/** One instance for each time that the screen is open. */
export const productCentricSearch = multiModule<Msg, State, ProductCentricSearchFlags>(
  'fmodule-product-centric-search',
);
export const definitionId = productCentricSearch.moduleId;
