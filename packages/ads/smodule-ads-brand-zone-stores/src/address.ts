import type {CartAddress} from '@lmco/cart-service';
import {CartService} from '@lmco/cart-service';

/** Returns the delivery address of the cart. */
export const readAddress = (): CartAddress | null => CartService.getCurrentAddress();
