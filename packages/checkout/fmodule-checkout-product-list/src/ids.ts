import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const CHECKOUT_PRODUCT_LIST = 'CheckoutProductList';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    /** `index` is that of the shipment in the order. */
    readonly [CHECKOUT_PRODUCT_LIST]: {readonly index: number};
  }
}

export const productList = multiModule<Msg, State>('fmodule-checkout-product-list');
export const definitionId = productList.moduleId;
