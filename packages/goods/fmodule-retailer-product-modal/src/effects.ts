import type {ItemChange} from '@lmco/cart-service';
import type {AnswerType, Env} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';

export type FetchedCart = {readonly productId: string; readonly isError: boolean};
export type LocalItemsChange = {readonly itemSelector: readonly ItemChange[]};

export const cartEffectMsgs = e.effects(
  {
    /**
     * Fetches the whole cart again, once the server has received all changes of the customer. Responds once.
     */
    makeFetchExtendedCart: e.payload<{
      readonly productId: string;
      readonly env: Pick<Env, 'id'>;
      readonly resultMsg: AnswerType<FetchedCart>;
    }>(),
    /** Reports every change of quantities, as soon as a button is pressed. */
    subscribeToLocalItemsUpdated: e.payload<{readonly resultMsg: AnswerType<LocalItemsChange>}>(),
  },
  'fmodule-retailer-product-modal/effects',
);
