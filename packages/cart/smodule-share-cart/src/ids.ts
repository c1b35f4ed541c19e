import type {Cart, CartRetailer} from '@lmco/cart-service';
import {e} from '@lmco/core-runtime';

/** "share-cart/<uuid>" opens a cart that somebody has shared. */
export const SHARE_CART_DEEPLINK = 'share-cart';
export const SHARED_CART_MODAL_SCREEN_NAME = 'SHARED_CART_MODAL_SCREEN_NAME';
export const SHARE_CART_MODULE_ID = 'smodule-share-cart';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [SHARED_CART_MODAL_SCREEN_NAME]: {readonly uuid: string};
  }
}

/** One store's part of the cart. Both fields are null if there is no cart. */
export type ShareCartData = {
  readonly items:
    | readonly Pick<Cart['items'][number], 'storeId' | 'retailerSku' | 'packs' | 'itemOptions'>[]
    | null;
  readonly retailer: CartRetailer | null;
};

export const EFFECTS_PREFIX = 'smodule-share-cart';
export const effectMsgs = e.effects({shareCart: e.payload<ShareCartData>()}, EFFECTS_PREFIX);

/** Anybody can write a link, and its id becomes part of a request's path, so it must be checked. */
export const isCartId = (uuid: string | undefined): uuid is string => /^[\da-z-]+$/i.test(uuid ?? '');
