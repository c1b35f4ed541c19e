import type {AnswerType} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';
import type {Product} from '@lmco/smodule-products';
import type {AddedParams} from './analytics-params';

/** Goods of which the cart may hold other packs now; without a list it may be any. */
export type ItemsNews = {readonly changed?: readonly ChangedItem[]};
export type ChangedItem = {readonly storeId: string; readonly retailerSku: string};

export const effects = e.effects(
  {
    followCart: e.payload('void'),
    watchItems: e.payload<{readonly resultMsg: AnswerType<ItemsNews>}>(),
    changePacks: e.payload<{
      readonly product: Product;
      readonly packs: number;
      readonly added?: AddedParams;
    }>(),
  },
  'smodule-product-operations',
);

/**
 * Tells the asking instance of every change of packs in the cart, from the press on and until the instance ends. A view
 * that shows one product takes `useCartPacks` instead.
 */
export const makeWatchCartItemsEffect = effects.watchItems;
