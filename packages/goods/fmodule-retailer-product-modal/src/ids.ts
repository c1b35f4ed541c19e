import {multiModule} from '@lmco/core-runtime';
import type {Product} from '@lmco/smodule-products';
import type {Msg} from './messages';
import type {State} from './state';

export const RETAILER_PRODUCT_MODAL_SCREEN = 'RetailerProductModalScreen';

export type Flags = {
  readonly storeId: number;
  /** The products that the customer has chosen in this store, or is about to choose. */
  readonly products: readonly Product[];
  /** Lists of recommendations that are already running. */
  readonly mainRecommendationsModuleId?: string;
  readonly cartRecommendationsModuleId?: string;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [RETAILER_PRODUCT_MODAL_SCREEN]: {readonly flags: Flags} | {readonly instanceID: string};
  }
}

export const retailerProductModal = multiModule<Msg, State, Flags>('fmodule-retailer-product-modal');
