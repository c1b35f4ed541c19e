import type {RteExtension} from '@lmco/cart-service';
import {CartService} from '@lmco/cart-service';
import {getClusterRetailer, getExtendedCart} from '@lmco/smodule-extended-cart';
import type {CutleryEnv} from './ids';

type StoredCutlery = {
  readonly retailerId: string;
  readonly rteExtensions: readonly RteExtension[];
};

/** Returns the cutlery of the whole cart, or null if the restaurant is no longer in it. */
export const readStoredCutlery = (env: CutleryEnv, isCartServiceEnabled: boolean): StoredCutlery | null => {
  const cart = isCartServiceEnabled ? CartService.getExtendedCartLegacy() : getExtendedCart(env);
  const retailer = getClusterRetailer(cart, env.flags.clusterId);
  return cart && retailer ? {retailerId: retailer.id, rteExtensions: cart.cart.rteExtensions} : null;
};

export const getCurrentClusterCutleriesAmountFromEnv = (
  env: CutleryEnv,
  isCartServiceEnabled: boolean,
): number => {
  const stored = readStoredCutlery(env, isCartServiceEnabled);
  return stored?.rteExtensions.find(({retailerId}) => retailerId === stored.retailerId)?.cutleryQuantity ?? 0;
};
