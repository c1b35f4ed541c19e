import type {CartAddress} from '@lmco/cart-service';
import {CartService} from '@lmco/cart-service';

/** Where the goods of the cart are to go. */
export const readAddress = (): CartAddress | null => CartService.getCurrentAddress();
