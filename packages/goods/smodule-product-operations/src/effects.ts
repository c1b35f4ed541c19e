import type {AnswerType} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';
import type {Product} from '@lmco/smodule-products';
import type {AddedParams} from './analytics-params';

/** Products whose quantity in the cart may have changed. Without a list, it may be any product. */
export type CartItemsUpdate = {readonly changed?: readonly ChangedItem[]};
export type ChangedItem = {readonly storeId: string; readonly retailerSku: string};

export const effects = e.effects(
  {
    watchCart: e.payload('void'),
    watchItems: e.payload<{readonly resultMsg: AnswerType<CartItemsUpdate>}>(),
    changePacks: e.payload<{
      readonly product: Product;
      readonly packs: number;
      readonly added?: AddedParams;
    }>(),
  },
  'smodule-product-operations',
);

/**
 * Notifies the instance of every change of a quantity in the cart, as soon as a button is pressed and until
 * the instance is disposed of. A component that shows one product uses `useCartPacks` instead.
 */
export const makeWatchCartItemsEffect = effects.watchItems;
