import type {ProductAnalyticsParams} from '@lmco/fmodule-product-screen';
import type {Product} from '@lmco/smodule-products';

export const RESTAURANT_PRODUCTS_DETAILS = 'RESTAURANT_PRODUCTS_DETAILS';

/** Parameters of a dish's screen. */
export type DishParams = {
  readonly storeId: number | string;
  readonly retailerId?: number | string | null | undefined;
  readonly productId: number;
  readonly retailerSku?: string | undefined;
  /** How the customer got here. */
  readonly analyticsParams?: ProductAnalyticsParams | undefined;
  /** What the opener knows about the dish. Shown until the dish itself has loaded. */
  readonly product?: Product | undefined;
  readonly screenTestID?: string | undefined;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [RESTAURANT_PRODUCTS_DETAILS]: DishParams;
  }
}
