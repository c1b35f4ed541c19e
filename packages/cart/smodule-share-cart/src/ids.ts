import type {Cart, CartRetailer} from '@lmco/cart-service';
import {e} from '@lmco/core-runtime';

/** "share-cart/<uuid>" leads to the cart that somebody has shared. */
export const SHARE_CART_DEEPLINK = 'share-cart';
export const SHARED_CART_MODAL_SCREEN_NAME = 'SHARED_CART_MODAL_SCREEN_NAME';
export const SHARE_CART_MODULE_ID = 'smodule-share-cart';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [SHARED_CART_MODAL_SCREEN_NAME]: {readonly uuid: string};
  }
}

/** One store's part of the cart; nothing of it while there is no cart. */
export type ShareCartData = {
  readonly items:
    | readonly Pick<Cart['items'][number], 'storeId' | 'retailerSku' | 'packs' | 'itemOptions'>[]
    | null;
  readonly retailer: CartRetailer | null;
};

export const EFFECTS_PREFIX = 'smodule-share-cart';
export const effectMsgs = e.effects({shareCart: e.payload<ShareCartData>()}, EFFECTS_PREFIX);

/** Links are written by anybody, and what they name goes into the path of a request. */
export const isCartId = (uuid: string | undefined): uuid is string => /^[\da-z-]+$/i.test(uuid ?? '');
