import {multiModule} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import type {Msg} from './messages';
import type {State} from './state';

export const PRODUCT_CENTRIC_SEARCH_SCREEN = 'PRODUCT_CENTRIC_SEARCH_SCREEN';

export const HEADER_HEIGHT = 56;
/** The keyboard would cover more suggestions than these. */
export const SEGGESTIONS_NUMBER = 5;

export type ProductCentricSearchFlags = {
  /** Store whose popular queries are shown. */
  readonly sidForSuggestion?: string | undefined;
  /** The kind of stores to search in. */
  readonly storeLabel: string;
  /** Delivery address. */
  readonly address: ShipAddress;
  readonly analyticsParams: {
    /** "category" if the search was opened from a category. */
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
