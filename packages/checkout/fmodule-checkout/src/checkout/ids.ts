import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {CheckoutState} from './state';

/** Opened from the cart. */
export const FAST_CHECKOUT_SCREEN = 'FastCheckoutScreen';
/** The same page, under the name by which ways back from a bank know it. */
export const CHECKOUT_SCREEN = 'CheckoutScreen';

export const FORM_STORAGE_KEY = 'formZerpKey';

export type CheckoutParams = {
  /** Of the shop whose part of the cart is ordered. */
  readonly storeId?: number | undefined;
  /** The cart has just made the order. No address says so: whoever comes by one gets it made anew. */
  readonly isOrderNew?: boolean | undefined;
  /**
   * The customer comes back from the bank's page, and the checkout that waited for them is gone: this one asks what came
   * of the payment, and goes on. Links that lead here leave it in the parameters of the stack.
   */
  readonly isNavigateFromBnplWebView?: boolean | undefined;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [FAST_CHECKOUT_SCREEN]: CheckoutParams;
    readonly [CHECKOUT_SCREEN]: CheckoutParams;
  }
}

/** The page has waited for its order, which the cart has just made. */
export type CheckoutFlags = {readonly isOrderNew?: boolean} | undefined;

/** One instance for each checkout page; it ends with the page. */
export const checkout = multiModule<Msg, CheckoutState, CheckoutFlags>('fmodule-checkout');
export const {moduleId} = checkout;
