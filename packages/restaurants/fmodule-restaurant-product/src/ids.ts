import {multiModule} from '@lmco/core-runtime';
import type {ProductAnalyticsParams} from '@lmco/fmodule-product-screen';
import type {Product} from '@lmco/smodule-products';
import type {Msg} from './messages';
import type {State} from './state';

export const RESTAURANT_PRODUCTS_DETAILS = 'RESTAURANT_PRODUCTS_DETAILS';

/** What a dish's page opens with. */
export type DishParams = {
  readonly storeId: number | string;
  readonly retailerId?: number | string | null | undefined;
  readonly productId: number;
  readonly retailerSku?: string | undefined;
  /** Where the customer came from. */
  readonly analyticsParams?: ProductAnalyticsParams | undefined;
  /** What the opener knows of the dish already: shown until the page itself has come. */
  readonly product?: Product | undefined;
  readonly screenTestID?: string | undefined;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [RESTAURANT_PRODUCTS_DETAILS]: DishParams;
  }
}

export const restaurantProduct = multiModule<Msg, State, DishParams>('fmodule-restaurant-product');
